#include "events/diceboard/EasterActivity.h"

#include "activities/panels/EventNotice.h"
#include "events/diceboard/panels/EasterCarrotGameScene.h"
#include "events/diceboard/rules/EasterModel.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr int kDoubleImportance = 80;

}  // namespace

void EasterActivity::Init(DateTime start, DateTime end) {
  CollectingEvent::Init(start, end);
  ShowDoubleDay();
}

void EasterActivity::OnWinGameAttach() { EasterCarrotGameScene::ComeWithLevel(); }

// ----- its panels

void EasterActivity::PageClosed() {
  RenewBadge();
  UnloadAssetBundle(true);
}

void EasterActivity::OpenSources() { PopMountUI("EasterDiceSourePanel"); }

void EasterActivity::ShowDoubleDay() {
  EasterLapDatas board = EasterLapDatas::Load();
  const AutoPopTime* days = AutoPopTime::Present(board.doublePopTimes, startTime);
  if (!days || !IsInTime()) return;
  auto wantsToPlay = std::make_shared<bool>(false);
  auto show = [=, this, end = days->Window(startTime).end](Object& panel) {
    EventNotice& notice = *panel.Get<EventNotice>();
    notice.Show(popups, {EventNotice::Hour::Morning, row.title, "FlyingChess_Double", "PLAY", {{iconType, 2}}, end});
    notice.AddCallback([=, &notice] { *wantsToPlay = notice.isAccepted; });
  };
  AutoPopMountUI(days->popCount, kDoubleImportance, "EasterDoublePanel", show, [=, this] {
    if (*wantsToPlay) OpenNextCanGetItemLevel();
  });
}

// ----- dice

void EasterActivity::ShowArrived(int count) {
  if (page) SoundBase::Instance()->PlaySound(AudioKind::Easter_SFX_DiceGet);
  CollectingEvent::ShowArrived(count);
}
