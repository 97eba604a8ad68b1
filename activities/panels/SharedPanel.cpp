#include "activities/panels/SharedPanel.h"

PanelRequest SharedPanelFor(Activity& event, const std::string& name, const std::string& process,
                            Activity::AfterCreate opened, Activity::Action closed) {
  PanelRequest request = event.RequestFor(name, std::move(opened), std::move(closed));
  request.bundle.clear();  // whatever the event's is
  request.process = process;
  return request;
}
