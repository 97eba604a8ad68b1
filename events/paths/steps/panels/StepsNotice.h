// Why the path is closed, and for how long: "Paths/StepsNotice". A restart costs coins; once the time is up it is free.
#pragma once

#include "activities/panels/EventNotice.h"

class StepsActivity;

class StepsNotice : public EventNotice {
 public:
  ENUM_IN_CLASS(Reason, Fail, Clear, Time)

  Ref<Object> claimBtn, buyBtn;
  FIELDS_ON(EventNotice, claimBtn, buyBtn)
  METHODS_ON(StepsNotice, EventNotice, OnClaimClick, OnBuyBtnClick)

  void ShowPanelText(StepsActivity& activity, Reason reason);
  void OnClaimClick();
  void OnBuyBtnClick();

 private:
  void OfferStart(bool isFree);

  Ref<StepsActivity> event;
};
