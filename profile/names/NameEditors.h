// The two popups in which a player changes his name: the leaderboards' free one and the profile's, which has a price.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/objects/Object.h"
#include "ui/shell/TouchHold.h"

class Button;
class InputField;
class LocalizedText;

// What both share. A confirmed name is stored a moment later; until then further taps do nothing.
class NameEditor : public Component {
 public:
  using Finish = std::function<void(const std::string& name)>;
  static constexpr const char* kProcess = "PeakRankChangeNamePanel";

  Ref<InputField> NameInputField;
  Ref<Button> BackBtn, DeleteNameBtn;
  OptionalRef<Button> SureBtn;
  Ref<LocalizedText> Localize;  // the title
  FIELDS(NameEditor, NameInputField, BackBtn, DeleteNameBtn, SureBtn, Localize)
  METHODS(NameEditor, SetName, Close)

  // `key` is the title's term for a player who has a name of his own already.
  void Init(Finish finishAction, const std::string& key);
  virtual void RandomName() = 0;  // fills the field
  virtual void SetBtnEvent();
  void SetName();
  void Close();

  void OnStart() override;
  void OnDisable() override;

 protected:
  std::optional<TouchHold> hold;  // while the new name is written
  virtual void Confirmed() {}
  virtual void Commit(const std::string& name) = 0;
  virtual void PutAway() = 0;
  void MoveOut();

  Finish finishAction;
  std::string randomName;

 private:
  bool isCommitting = false, isLeaving = false;
};

// The template "Profile/PeakRankChangeNamePanel".
class PeakRankChangeNamePanel : public NameEditor {
 public:
  FIELDS_ON(NameEditor)

  static void Open(Finish finishAction = nullptr);  // it stores the name by itself
  void RandomName() override;

 private:
  void Confirmed() override;
  void Commit(const std::string& name) override;
  void PutAway() override { Destroy(object); }
};

class InfoChangeNamePanel : public NameEditor {
 public:
  Ref<Button> confirmBtnHead, confirmBtnCost;  // free and priced; each has a child "Text"
  Ref<Object> coinImg;
  FIELDS_ON(NameEditor, confirmBtnHead, confirmBtnCost, coinImg)
  METHODS_ON(InfoChangeNamePanel, NameEditor, OnValueChange)

  void RandomName() override;
  void SetBtnEvent() override;
  void InitConfirmBtnText(int count);
  void OnValueChange(const std::string& name);

  void OnEnable() override;

 private:
  void Commit(const std::string& name) override;
  void PutAway() override { object->SetActive(false); }
  void OfferPrice(bool isPriced);
};
