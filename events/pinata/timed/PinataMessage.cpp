#include "events/pinata/timed/PinataMessage.h"

#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "events/pinata/map/PinataLevels.h"
#include "events/pinata/smash/PinataModel.h"
#include "events/pinata/timed/PinataActivity.h"

void PinataMessage::Show(PinataActivity& event) {
  activity = event;
  sticks->content = Str(PinataModel::StickAbleCount());
  int level = PinataLevels::NextLevel();
  next->SetTerm(level == 0 ? "Pinata_NoNext" : event.IsLastDay() ? "Pinata_LastDay" : "Pinata_Next");
  if (level > 0) next->SetParameter("LEVEL_NUM", Str(level));
  playText->SetTerm(event.IsLastDay() ? "OK" : "PLAY");
}

void PinataMessage::OnPlayClick() {
  if (activity && activity->IsInTime() && !activity->IsLastDay()) activity->OpenNextCanGetItemLevel();
  Close();
}

void PinataMessage::OnInfoClick() {
  if (activity) activity->ShowRules();
}
