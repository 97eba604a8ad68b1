// The events hub: the page behind the bottom bar's EVENTS, and who is listed there.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "activities/hub/IActivityMessage.h"
#include "engine/core/Signal.h"
#include "foundation/runtime/Singletons.h"

class ActivitiesUIPanelSystem : public ComponentSingleton_AutoCreate<ActivitiesUIPanelSystem> {
 public:
  // Of a component that is an IActivityMessage; once is enough, twice does no harm. It goes with the component.
  static void SubscribeActivityMessage(Component* entry);
  static void SubscribeInstanceMessage(Component* entry);  // on the tab of the dungeons

  // Rows and red dots are asked anew at the end of this frame. The hub does so itself after each popup.
  static void RefreshActivityView() { Instance()->isStale = true; }

  // Its row and the bottom bar have a red dot: by its priority, while it has something to claim, and while its button
  // calls for a popup that found no room. The row alone also has the dot of that button.
  static bool Reminds(const Ref<Component>& entry);

  // The player opens an entry. What comes then stands over the map, which slides in below it; a mere word is said where
  // he is. Once it is closed he finds the hub again, also when that was a level's panel, but not when he goes on to
  // another page.
  void ComeBackAfterwards(bool toDungeons) {
    way = Way::Leaves;
    wasAtDungeons = toDungeons;
  }

  // Those that are active, by their priority. Among the events are the map's buttons that wait and have no row else.
  std::vector<Ref<Component>> Events();
  static const Object* ButtonOf(Component& entry);  // beside the map; its own object where it has none
  std::vector<Ref<Component>> Dungeons() { return Listed(dungeons); }
  // By the priorities of now. Until the next time rows keep their order, also while he is away at one of them.
  void SortAnew() { priorities.clear(); }

  Signal<> refreshed;

  void OnEnable() override;
  void LateFrame() override;

 private:
  static void Subscribe(std::vector<Ref<Component>>& list, Component* entry);
  std::vector<Ref<Component>> Listed(std::vector<Ref<Component>> entries);

  void ShowMapBelow();
  void ComeBack();

  enum class Way { Stays, Leaves, IsAway };
  std::vector<Ref<Component>> events, dungeons;
  std::map<std::string, int> priorities;  // by an entry's name
  bool isStale = false, wasAtDungeons = false;
  Way way = Way::Stays;
};

inline IActivityMessage& AsMessage(const Ref<Component>& entry) { return dynamic_cast<IActivityMessage&>(*entry); }
