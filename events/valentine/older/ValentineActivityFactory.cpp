#include "events/valentine/older/ValentineActivityFactory.h"

#include "activities/frame/ActivityManager.h"
#include "activities/frame/LaunchCondition.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "events/valentine/ValentineActivity.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/CommonModel.h"
#include "ui/shell/common/AnnotationController.h"

using enum ActivityState;
using enum ValentineActivityUIType;

namespace {

struct Piece {
  const char* path;
  PanelPosition position;
};

const std::map<ValentineActivityUIType, Piece> kPieces{
    {ActivityEntranceBtn, {"valentine:ValentineActivityEntrance", PanelPosition::LEFT_UP}},
    {ShopEntranceBtn, {"valentine:ValentineShopPackageEntrance", PanelPosition::RIGHT_UP}},
    {ActivityMainPanel, {"valentine:ValentineActivityMainPanel", PanelPosition::DEFAULT}},
    {ShopMainPanel, {"valentine:ValentineShopPackage", PanelPosition::DEFAULT}},
    {Letter, {"valentine:ValentineLetter", PanelPosition::DEFAULT}}};

void OpenPage() {
  if (ValentineActivity* valentine = ValentineActivity::instance()) valentine->Open();
}

}  // namespace

void ValentineActivityFactory::OnStart() {
  const BaseLaunchCondition* condition = BaseLaunchCondition::Of(ValentineActivity::kName);
  if (!condition) return;
  auto [nowState, window] = condition->Judge();
  if (ActivityManager::Instance()->StateOf(ValentineActivity::kName) == CONFILICT) nowState = CONFILICT;
  bool isOver = window.end <= DateTimeExpend::Now() || nowState == CONFILICT;
  bool givesWay = nowState == LEVEL_LIMITED && ActivityManager::Instance()->StateOf("TreasureDig") == ACTIVE;
  if (isOver || givesWay) return;
  state = Offline;
  ShowButtons(*condition, nowState, window.end);
}

void ValentineActivityFactory::ShowButtons(const BaseLaunchCondition& condition, ActivityState nowState, DateTime end) {
  if (CommonModel::Instance().NowLevel() >= condition.UnlockLevel()) {
    if (Object* shop = GetActivityUI(ShopEntranceBtn)) {
      shop->Get<ActivityMapUI>()->SetOpenAction([] {
        if (ValentineActivity* valentine = ValentineActivity::instance()) valentine->OnPopupShop();
      });
      shop->Get<ActivityMapUI>()->Init(end);
    }
  }
  if (Preferences::GetInt("Valentine_End") != 0) return;
  if (Object* button = GetActivityUI(ActivityEntranceBtn))
    ValentineEntrance::Show(*button->Get<ActivityMapUI>(), nowState, end, condition.UnlockLevel());
}

Object* ValentineActivityFactory::GetActivityUI(ValentineActivityUIType kind) {
  Ref<Object>& made = valentineActivityUIDic[kind];
  if (made) return made.Get();
  auto piece = kPieces.find(kind);
  if (piece == kPieces.end()) {
    LogError("UI LOCAL PATH NOT EXIST");
    return nullptr;
  }
  Object* parent = ActivityManager::TargetPanel(piece->second.position);
  if (parent) made = Instantiate(Assets::Load<Template>(piece->second.path), parent);
  return made.Get();
}

void ValentineEntrance::Show(ActivityMapUI& button, ActivityState nowState, DateTime end, int unlockLevel) {
  button.SetOpenAction(OpenPage);
  button.Init(end);
  if (nowState == EXTRA_END) return SetEnd(button);
  if (nowState != LEVEL_LIMITED) return;
  constexpr Color kPale{0.6f, 0.6f, 0.6f, 1};
  button.bodyImg->color = kPale;
  button.countDown->SetEnabled(false);
  button.secondText->content = Str("Win LV.", unlockLevel);
  button.SetOpenAction([unlockLevel] {
    AnnotationController::Instance()->CreateAnnotationToLevel("Event will be unlocked on Level X", "NUMBER",
                                                              Str(unlockLevel));
  });
}

void ValentineEntrance::SetEnd(ActivityMapUI& button) {
  button.countDown->SetEnabled(false);
  button.secondText->object->GetOrAdd<LocalizedText>().SetTerm("END");
  button.SetOpenAction(OpenPage);
}
