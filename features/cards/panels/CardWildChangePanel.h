// The missing cards of the fullest sets, among which the player shares out his wild cards.
#pragma once

#include <set>
#include <vector>

#include "features/cards/CardSet.h"
#include "ui/shell/panels/MenuPanel.h"

class CardSetProgress;
class CardView;
class CardWildRemindManager;
class Image;
class RecyclingList;
class Sprite;
class Text;

class CardWildChangePanel : public MenuPanel {
 public:
  // A row of the list.
  struct ViewLoadData {
    static constexpr int kTitle = 99;
    int type = kTitle;  // else the place of its first card among the set's missing ones
    int index = 0;      // of the set
  };

  Ref<RecyclingList> loopListView;
  std::vector<Asset<Sprite>> titleImageArray;  // blue, red, green, violet, pink
  Ref<Text> wildCardText;
  Ref<Object> remindImg, annoText;
  Ref<CardWildRemindManager> reminders;
  FIELDS_ON(MenuPanel, loopListView, titleImageArray, wildCardText, remindImg, annoText, reminders)
  METHODS_ON(CardWildChangePanel, MenuPanel, OnUseClaimClick, OnTutorialClick)

  void Init();
  bool IsChosen(int cardId) const { return choosedCardIds.contains(cardId); }
  void ChooseCard(int cardId, int cardListIndex);  // or takes the choice back
  bool NeedsOneMore(int index) const;              // a single card is missing, and it isn't chosen
  Asset<Sprite> GetTitleSpriteByColor(NormalColor color) const;
  void OnUseClaimClick();
  void OnTutorialClick();

 private:
  Object* OnGetItemByIndex(int row);
  void CheckShowRemind(int index);
  int WildCardCount() const;  // those that aren't shared out yet
  void ShowWildCardCount();

  std::vector<CardSet> cardSetList;
  std::vector<ViewLoadData> reflectList;
  std::set<int> choosedCardIds;
};

// A row of it: a set's title, or up to three of its cards.
class CardWildChangeSlot : public Component {
 public:
  OptionalRef<Text> title;
  OptionalRef<CardSetProgress> progress;
  OptionalRef<Object> remindInfo;
  std::vector<Ref<CardView>> slots;
  FIELDS(CardWildChangeSlot, title, progress, remindInfo, slots)

  int cardFlag = 0;  // its set's place in the panel

  void Init(const CardSet& cardSetData, int cardindex, int flag);
  void ShowMarks();  // what is chosen, and that one more would complete the set

 private:
  CardWildChangePanel& parentPanel() const { return *Ref(object->GetAbove<CardWildChangePanel>(Inactive::Include)); }
};
