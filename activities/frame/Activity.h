// What all kinds of events share: a name, a bundle, and the pieces of interface that they put onto the map.
//
//   "MoleActivity": {
//     "activityName": "Mole", "assetBundleName": "mole",
//     "UIPanels": [{"uiName": "MoleBtn", "panelPosition": "LEFT_UP"}, {"uiName": "MolePanel"}]
//   }
//
// Panels go through Panels::Open: the process of each ends by itself when it closes, and one that was only hidden is
// shown again. The calls that are given here run only while the event is there, so they may capture `this`.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "activities/frame/DependencyUI.h"
#include "engine/objects/Component.h"
#include "shop/offers/PopRule.h"

class ActivityMapUI;
class DateTime;
class Template;
struct PanelRequest;

class Activity : public Component {
 public:
  using Action = std::function<void()>;
  using AfterCreate = std::function<void(Object& panel)>;  // each time it is shown
  enum class InsertMode { Front, Next };

  std::string activityName;
  std::string assetBundleName;  // empty: its pieces are built-in resources
  std::vector<DependencyUI> UIPanels;
  FIELDS(Activity, activityName, assetBundleName, UIPanels)

  // ----- its pieces; null when there is none. Where a name is asked for, one that isn't listed counts as a popup.
  const DependencyUI* PieceAt(PanelPosition position) const;
  const DependencyUI* GetMapButtonPrefab() const;
  // None while the bundle isn't open; `retry` runs once it is.
  Asset<Template> GetMapMountUIPrefab(const std::string& name, Action retry = nullptr);

  // ----- at once, past the queue
  Object* InstantiateTargetMountUI(const std::string& name, Object* parent = nullptr);  // null, with a line in the log
  // Its button beside the map, counting down to the end. A second call only renews both. A bundle that was downloaded
  // takes a moment to open: then the answer is null, and the button comes later. `mounted` runs in either case.
  ActivityMapUI* MountMapButton(DateTime end, Action open, Action mounted = nullptr);
  ActivityMapUI* GetMapButton() const;
  void RemoveMapButton();

  // ----- popups that come by themselves, the more important first. False: not this time.
  bool AutoPopMountUI(const PopCounts& counts, int importance, const std::string& name,
                      AfterCreate afterCreate = nullptr, Action closed = nullptr);
  bool AutoPopMountUILimited(const PopCounts& counts, int importance, const std::string& name,
                             AfterCreate afterCreate = nullptr, Action closed = nullptr);
  bool AutoPopTargetPositionPanel(PanelPosition position, const PopCounts& counts, int importance,
                                  AfterCreate afterCreate = nullptr, Action closed = nullptr);

  // ----- popups for a tap, or that follow the one that is open
  bool PopMountUI(const std::string& name, AfterCreate afterCreate = nullptr, Action closed = nullptr,
                  InsertMode insertMode = InsertMode::Front);
  bool InstantiatePanel(const std::string& name, bool registPop, AfterCreate afterCreate = nullptr);  // either way
  // For what those can't say: change it, and give it to Panels::Open or Show.
  virtual PanelRequest RequestFor(const std::string& name, AfterCreate afterCreate = nullptr, Action closed = nullptr);
  Object* FindPanel(const std::string& name) const;  // open or hidden

  void UnloadAssetBundle(bool all);  // what was made of it stays

  // ----- the welcome, once a run
  // Queues it, with the operations above. False: there is none now, ask again on the next map.
  virtual bool RegisterShowUpdate() { return false; }
  bool IsUpdateShown() const;
  // Done by itself when the welcome's popup closes. A welcome with a gift calls it in the same save as the gift.
  void MarkUpdateShown();

  // Nothing in the game calls these.
  const DependencyUI* GetDefaultPrefab() const { return PieceAt(PanelPosition::DEFAULT); }
  bool IsContainsDependencyUI(const std::string& name) const;
  Object* GetTargetMountTargetPanel(const std::string& name) const;

 protected:
  void Welcome();

 private:
  DependencyUI Piece(const std::string& name) const;

  Ref<ActivityMapUI> mapButton;
  bool isWelcoming = false, hasQueuedWelcome = false;
};
