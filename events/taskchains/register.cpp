#include "events/taskchains/ExtraIndraModel.h"
#include "gameplay/LevelQuestions.h"
#include "program/Subsystems.h"

void RegisterTaskChainsTables();

void RegisterTaskchains(TypeRegistry&) {
  RegisterTaskChainsTables();
  LevelQuestions::levelWoke.Answer([] { ExtraIndraModel::SetCurGameTaskNum(0); });
}
