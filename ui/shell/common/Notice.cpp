#include "ui/shell/common/Notice.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Image.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/panels/Panels.h"

namespace {

void Open(std::function<void(Notice&)> fill, MenuPanel::Action closed = nullptr) {
  Panels::Show({.name = "Prefabs/UI/Notice",
                .opened = [fill](Object& panel) { fill(*panel.Get<Notice>()); },
                .closed = std::move(closed)});
}

}  // namespace

void Notice::Show(const std::string& title, const std::string& message, const std::string& picture, Action closed) {
  Open(
      [=](Notice& notice) {
        notice.title->SetTerm(title);
        notice.message->SetTerm(message);
        notice.picture->sprite = Assets::Load<Sprite>(picture);
      },
      std::move(closed));
}

void Notice::ShowNoConnection() { Show("FAILED", "The shop is inaccessible.", "uicommon:CloudSad"); }

void Notice::ShowPurchased(PropType type) {
  Open([type](Notice& notice) {
    notice.title->SetTerm("CONGRATULATIONS");
    notice.message->SetTerm("Purchased");
    int item = static_cast<int>(TotalItemType::BombBallBoost) + static_cast<int>(type);
    SpriteManager::Instance()->ShowIcon(notice.picture, static_cast<TotalItemType>(item));
  });
}
