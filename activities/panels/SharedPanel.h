// A panel whose template all events share, for one of them. It waits in the queue under a name of that event's own.
#pragma once

#include <string>

#include "activities/frame/Activity.h"
#include "ui/shell/panels/Panels.h"

PanelRequest SharedPanelFor(Activity& event, const std::string& name, const std::string& process,
                            Activity::AfterCreate opened, Activity::Action closed = nullptr);
