#include "shop/ShopNotice.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Image.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/panels/Panels.h"

namespace {

void Open(std::function<void(ShopNotice&)> fill, MenuPanel::Action closed = nullptr) {
  Panels::Show({.name = "Prefabs/Shop/Notice",
                .opened = [fill](Object& panel) { fill(*panel.Get<ShopNotice>()); },
                .closed = std::move(closed)});
}

}  // namespace

void ShopNotice::Show(const std::string& title, const std::string& message, const std::string& picture, Action closed) {
  Open(
      [=](ShopNotice& notice) {
        notice.title->SetTerm(title);
        notice.message->SetTerm(message);
        notice.picture->sprite = Assets::Load<Sprite>(picture);
      },
      std::move(closed));
}

void ShopNotice::ShowNoConnection() { Show("FAILED", "The shop is inaccessible.", "uicommon:CloudSad"); }

void ShopNotice::ShowPurchased(PropType type) {
  Open([type](ShopNotice& notice) {
    notice.title->SetTerm("CONGRATULATIONS");
    notice.message->SetTerm("Purchased");
    int item = static_cast<int>(TotalItemType::BombBallBoost) + static_cast<int>(type);
    SpriteManager::Instance()->ShowIcon(notice.picture, static_cast<TotalItemType>(item));
  });
}
