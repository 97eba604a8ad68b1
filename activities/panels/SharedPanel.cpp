#include "activities/panels/SharedPanel.h"

#include "shop/offers/OfferGate.h"

PanelRequest SharedPanelFor(Activity& event, const std::string& name, const std::string& process,
                            Activity::AfterCreate opened, Activity::Action closed) {
  auto show = [=](Object& panel) {
    OfferGate::Forget(process);  // an offer is due by this name
    if (opened) opened(panel);
  };
  PanelRequest request = event.RequestFor(name, show, std::move(closed));
  request.bundle.clear();  // whatever the event's is
  request.process = process;
  return request;
}
