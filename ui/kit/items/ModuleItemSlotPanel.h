// Shows a package as a row or grid of slots: a copy of the template for each item, or the slot that was made for it.
// Copies are kept for the next fill; where they stand is the business of the layout beside them.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "ui/kit/items/ItemMatch.h"

class Image;
class ItemPackage;
class ItemSlot;
class Text;

class ModuleItemSlotPanel : public Component {
 public:
  OptionalRef<Object> originItemSlot;  // stays hidden
  OptionalRef<Object> outPutPanel;     // of the copies; none: beside the template
  std::vector<ItemMatch> itemMatchs;
  bool isMatchedUseOuter = false;  // those slots too get the item's icon
  bool matchedLast = false;        // they stand behind all others
  FIELDS(ModuleItemSlotPanel, originItemSlot, outPutPanel, itemMatchs, isMatchedUseOuter, matchedLast)

  std::vector<Ref<ItemSlot>> normalItemSlots;  // the copies; those that the last fill didn't need are hidden

  void InitItemSlotPanel(const ItemPackage& data);                     // random coins as a range, portraits framed
  void InitItemSlotPanel(const ItemPackage& data, bool isNativeSize);  // entry by entry, with GetTextString
  void InitItemSlotPanel(int ChestID);                                 // one gift box
  // A preview of what would be paid today. It hides after a tap, or by itself.
  void ShowForAWhile(const ItemPackage& data, double seconds = 2);
  // The same as a bubble beside what was tapped, within the screen; delta: in the world.
  void ShowBeside(const ItemPackage& data, const Object& target, Vec3 delta, double seconds = 2);
  void InitAllSoltComplete(bool isComplete);
  void SetExtraTextReplace(int order, const std::string& textString);  // of that copy

 protected:
  virtual std::string GetTextString(TotalItemType type, int value);
  virtual void ResetLayout() {}  // after every fill
  Object* ExistInItemMatchs(TotalItemType type) const { return FindMatch(itemMatchs, type); }

 private:
  void BeginFill();
  ItemSlot& TakeSlot(TotalItemType type, const std::string& text);
  void EndFill();
  Routine HideAfterTap();

  size_t flag = 0;  // copies that this fill has taken
  bool hasFilled = false;
  RoutineHandle tapAnywhere;
};

// The same with a bar that goes on a step at a time.
class FillAbleItemSlotPanel : public ModuleItemSlotPanel {
 public:
  Ref<Text> fillText;
  Ref<Image> fillImage;
  Ref<Object> left, right, middle, fillBarEffect;
  FIELDS_ON(ModuleItemSlotPanel, fillText, fillImage, left, right, middle, fillBarEffect)

  // From `from` to one more, of `to`. The last step shows `go` and ends with completeAction, the others with
  // fillAction.
  void BarFill(Ref<Object> go, int from, int to, std::function<void()> fillAction,
               std::function<void()> completeAction);
  void FillBarImmediate(int from, int to);
  void Frame() override { fillBarEffect->SetPosition(middle->Position()); }

 private:
  void ShowFill(double part);
};
