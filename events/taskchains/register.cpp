#include "economy/EventItems.h"
#include "events/taskchains/ExtraIndraModel.h"
#include "gameplay/LevelQuestions.h"
#include "program/Subsystems.h"

void RegisterTaskchains(TypeRegistry&) {
  EventItems::Add({.item = TotalItemType::IndraTaskFrag, .event = "Indra"});
  LevelQuestions::levelWoke.Answer([] { ExtraIndraModel::SetCurGameTaskNum(0); });
}
