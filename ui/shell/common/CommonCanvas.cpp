#include "ui/shell/common/CommonCanvas.h"

#include <map>

#include "ads/RewardedVideo.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LostTries.h"

CommonCanvasManager* CommonCanvasManager::Instance() {
  if (!OnlyComponentSingleton::Instance()) Instantiate(Assets::Load<Template>("Prefabs/Shop/CommonCanvas"));
  return OnlyComponentSingleton::Instance();
}

Object* CommonCanvasManager::InstantiateObject(CommonCanvasObject type, Object* parent) {
  using enum CommonCanvasObject;
  static const std::map<CommonCanvasObject, const char*> kPaths = {{BoostShop, "Prefabs/Shop/BoostShop"},
                                                                   {LifeShop, "Prefabs/Shop/MenuLifeShop"},
                                                                   {OneTimePackage, "Prefabs/Shop/OneTimePackage"},
                                                                   {AdBonus, "Prefabs/Shop/MenuAdBonus"}};
  if (!kPaths.contains(type)) {
    LogError(Str("CommonCanvas Instantiate ", ToName(type), " path is not set"));
    return nullptr;
  }
  Asset<Template> source = Assets::Load<Template>(kPaths.at(type));
  if (!source) return nullptr;
  Object* made = Instantiate(source, parent ? parent : safePanel.Get());
  made->SetAsFirstSibling();
  return made;
}

CommonCanvas* CommonCanvas::Instance() { return CommonCanvasManager::Instance()->object->Get<CommonCanvas>(); }

std::string CommonCanvas::ExtraMovesKey() {
  std::string now = Calendar::LocalNow().Text();
  return "ExtraMovesBeforeGame_" + now.substr(0, now.find(' '));
}

Object* CommonCanvas::MenuAdBonus() {
  if (!menuAdBonus)
    menuAdBonus = CommonCanvasManager::Instance()->InstantiateObject(CommonCanvasManager::CommonCanvasObject::AdBonus);
  return menuAdBonus.Get();
}

bool CommonCanvas::IfExtraMovesBeforeAdsReady() {
  int limit = ConfigManager::Instance().GetValue<int>(RemoteConfigType::MORE_MOVES_TIMES_LIMIT);
  return Preferences::GetInt(ExtraMovesKey()) < limit && RewardedVideo::GetRewardedAdsReady();
}

void CommonCanvas::ShowAdBonus() {
  int level = CommonModel::Instance().OpenLevel();
  Preferences::SetInt(LostTries::TowardsOfferKey(level), 0);
  SetActive(MenuAdBonus(), true);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Get_Moves_Before_Game_Popup,
                                           {"LevelNum", level});
}
