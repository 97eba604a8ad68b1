#include "economy/display/MenuShop.h"

#include "content/bundles/AssetBundleManager.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/draw/Camera.h"
#include "engine/objects/SetLayer.h"
#include "engine/objects/Template.h"
#include "engine/ui/Canvas.h"
#include "ui/shell/fit/ScreenPositionUtil.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

Camera* CameraOf(const Object& object) {
  Canvas* canvas = Canvas::Above(&object);
  return canvas ? canvas->DrawnBy() : Camera::Main();
}

Vec3 InShopWorld(Vec3 position, const Camera* from) {
  Camera& shop = MenuShop::Instance()->ShopCamera();
  return from && from != &shop ? Vec3(Vec2(ScreenPositionUtil::CameraPositionSwitch(position, *from, shop))) : position;
}

}  // namespace

MenuShop* MenuShop::Instance() {
  if (!Exists()) Instantiate(Assets::Load<Template>("Prefabs/Shop/MenuShop"));
  return instance->Get();
}

void MenuShop::Wake() {
  if (!Exists()) instance = Ref(this);
  SetLayerWithChildren(*object, kLayer);
}

// ----- places

Camera& MenuShop::ShopCamera() const { return *object->Get<Canvas>()->camera; }

Vec3 MenuShop::PlaceOf(const Object& object) { return InShopWorld(object.Position(), CameraOf(object)); }

Vec3 MenuShop::FromMainCamera(Vec3 position) { return InShopWorld(position, Camera::Main()); }

void MenuShop::Adopt(Object& object, Object& parent) {
  Vec3 place = PlaceOf(object);
  Camera* from = CameraOf(object);
  double nearer = from ? Instance()->ShopCamera().size / from->size : 1;
  object.SetParent(&parent);
  object.SetPosition(place);
  object.SetLocalScale(object.LocalScale() * nearer);
  SetLayerWithChildren(object, parent.layer);
}

// ----- its parts

MenuShopRewardPanel& MenuShop::RewardPanel() {
  if (!showRewardPanel) {
    Object* panel = AssetBundleManager::Instance().LoadObject("uicommon", "RewardPanelNew", popupPanel.Get());
    if (panel) SetLayerWithChildren(*panel, kLayer);
    showRewardPanel = panel ? panel->Get<MenuShopRewardPanel>() : nullptr;
  }
  return *showRewardPanel;
}

int MenuShop::CoinsOnDisplay() {
  if (!Exists() || !(*instance)->showRewardPanel) return 0;
  return (*instance)->showRewardPanel->GetRewardDic()[TotalItemType::Coin];
}

UIPositionUnit* MenuShop::MapCounter(const char* name) {
  UIPositionUnit* unit = MainMenu::GetUnit(name);
  return unit && unit->GetOriginUI()->ChildCount() > 0 ? unit : nullptr;
}

Object* MenuShop::SeenCounter(const char* name) const {
  UIPositionUnit* unit = MapCounter(name);
  return unit ? unit->GetOriginUI()->Child(0) : top->Find(name);
}

void MenuShop::ShowTopCounter(const char* name) {
  top->SetActive(true);
  top->Find(name)->SetActive(true);
}

void MenuShop::HideTopCounters() {
  top->SetActive(false);
  for (Object* counter : top->Children()) counter->SetActive(false);
}

void MenuShop::OnCloseBuySuccess() {
  if (showRewardPanel && !showRewardPanel->IsBusy()) showRewardPanel->object->SetActive(false);
}

// ----- nothing in the game calls these

void MenuShop::SetNormalCrashPosition(Vec3 position) { RewardManager::Instance().extraNormalPosition = position; }
