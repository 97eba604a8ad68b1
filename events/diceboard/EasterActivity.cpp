#include "events/diceboard/EasterActivity.h"

#include "activities/panels/EventNotice.h"
#include "content/FirebaseRecordManager.h"
#include "engine/text/Text.h"
#include "events/diceboard/panels/EasterActivityPanel.h"
#include "events/diceboard/panels/EasterCarrotGameScene.h"
#include "events/diceboard/rules/EasterActivityPref.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kDoubleImportance = 80;

void ReportVisit() {
  PlayerPrefLink<bool> isFirstVisit(EasterActivityPref::EASTER_FIREBASERECORD);
  if (!isFirstVisit.GetValue(true)) return;
  isFirstVisit.SetValue(false);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Activity_User_JoinIn,
                                           {"ActivityName", EasterModel::kEvent});
}

}  // namespace

void EasterActivity::Init(DateTime start, DateTime end) {
  MapConflictActivity::Init(start, end);
  ShowDoubleDay();
}

void EasterActivity::OnWinGameAttach() { EasterCarrotGameScene::ComeWithLevel(); }

// ----- its panels

PanelRequest EasterActivity::RequestForPage() {
  return RequestFor(
      opens, [this](Object& panel) { ShowBoard(panel); }, [this] { CloseBoard(); });
}

void EasterActivity::ShowBoard(Object& panel) {
  easterActivityPanel = panel.Get<EasterActivityPanel>();
  easterActivityPanel->Init(*this);
  ReportVisit();
}

void EasterActivity::CloseBoard() {
  RenewBadge();
  UnloadAssetBundle(true);
}

void EasterActivity::OpenSources() { PopMountUI("EasterDiceSourePanel"); }

void EasterActivity::PopEaterShop() { PopShop("EasterShop"); }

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

Object* EasterActivity::ItemCounter() { return easterActivityPanel ? easterActivityPanel->diceText->object : nullptr; }

void EasterActivity::ShowArrived(int count) {
  if (!easterActivityPanel) return MapConflictActivity::ShowArrived(count);
  SoundBase::Instance()->PlaySound(AudioKind::Easter_SFX_DiceGet);
  easterActivityPanel->ShowDice();
  EffectManager::Instance().PunchAnimPlayInTarget(ItemCounter());
}
