// A panel whose parts are found by name, so that a feature needs no class for it.
#pragma once

#include "ui/shell/panels/ExtraAttach.h"
#include "ui/shell/panels/MenuPanel.h"

class ExtendMenuPanel : public MenuPanel {
 public:
  std::vector<ExtraAttach> extraAttachs;
  FIELDS_ON(MenuPanel, extraAttachs)

  bool TryGetUI(Object*& target, std::string_view targetName) const {
    target = FindAttach(extraAttachs, targetName);
    return target != nullptr;
  }
  // True also when the part has no such component; the target is null then.
  template <class T>
  bool TryGetUI(T*& target, std::string_view targetName) const {
    Object* part = FindAttach(extraAttachs, targetName);
    target = part ? part->Get<T>() : nullptr;
    return part != nullptr;
  }

  // Nothing in the game calls these.

  // Gives the panel an order of its own. Without a name it stays in its sorting layer.
  void ChangePanelLayer(int sortingOrder, const std::string& UILayerName = "");
  // The next purchase closes the panel, and takes the process of its name out of the queue.
  void RegisterProcessShopAction();
};
