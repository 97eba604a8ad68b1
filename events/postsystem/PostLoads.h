// The strip that lies below a panel and leads to a post: when the moves have run out, before a level and after a fail.
// There is never more than one. Where the panel has an offer of its own (ICanPrefailLoad), that is among those drawn.
#pragma once

#include "engine/objects/Object.h"
#include "foundation/player/ClientNotifier.h"

class ICanPrefailLoad;

class PostLoad : public Component {
 protected:
  void ShowPost(int post);
  void HidePost() { SetActive(subPanel, false); }

 private:
  Ref<Object> subPanel;
};

class PostPrefailLoad : public PostLoad {
 public:
  bool Choose();  // false: the panel's own offer has the place

 private:
  bool useExtra = false;
};

class PostRestartLoad : public PostLoad {
 public:
  bool Choose();  // false: none
};

class PostStrip : public Component {
 public:
  int post = 0;
  FIELDS(PostStrip, post)
  METHODS(PostStrip, OpenPost)

  void OpenPost();
  void Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &PostStrip::Leave); }
  void OnEnable() override { ClientNotifier::Instance().Bind(this); }
  void OnDisable() override { ClientNotifier::Instance().Unbind(this); }

 private:
  void Leave() { object->SetActive(false); }
};
