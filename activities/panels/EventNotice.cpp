#include "activities/panels/EventNotice.h"

#include <algorithm>

#include "activities/frame/EventPopups.h"
#include "activities/panels/SharedPanel.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/UIRect.h"
#include "ui/kit/PanelTheme.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/panels/Panels.h"

namespace {
constexpr double kRowWidth = 792, kSlotWidth = 216, kArrowRoom = 168, kRowHeight = 216;  // design pixels
}  // namespace

void EventNotice::Show(const EventPopups& look, const Content& content) {
  theme->main = look.main;
  theme->second = look.second;
  theme->head = hours.at(static_cast<size_t>(content.hour));
  theme->Apply();
  thing->sprite = Assets::Load<Sprite>(look.picture);
  title->SetTerm(content.title);
  message->SetTerm(content.message);
  buttonLabel->SetTerm(content.button);

  bool hasItems = content.items.GetItemCount() > 0, hasEnd = content.end != DateTime();
  items->object->SetActive(hasItems);
  if (hasItems) items->InitItemSlotPanel(content.items);
  items->object->SetLocalScale(std::min(1.0, kRowWidth / (kSlotWidth * std::max(1, content.items.GetItemCount()))));
  if (becomes && hasItems && content.hour == Hour::Night) {
    becomes->SetActive(true);
    items->object->Get<RowLayout>()->spacing = kArrowRoom;
  }
  clock->object->SetActive(hasEnd && !hasItems);
  smallClock->object->SetActive(hasEnd && hasItems);
  if (hasEnd) (hasItems ? smallClock : clock)->CountTo(content.end);
  if (!hasItems && !hasEnd) {
    UIRect& frame = *theme->object->Get<UIRect>();
    frame.SetHeight(frame.Height() - kRowHeight);
  }
}

void EventNotice::Accept() {
  isAccepted = true;
  Close();
}

PanelRequest EventNotice::Request(Activity& event, const std::string& process, std::function<void(EventNotice&)> show,
                                  std::function<void(bool)> closed) {
  auto isAccepted = std::make_shared<bool>(false);
  auto opened = [=](Object& panel) {
    EventNotice& notice = *panel.Get<EventNotice>();
    notice.AddCallback([=, &notice] { *isAccepted = notice.isAccepted; });
    show(notice);
  };
  PanelRequest request = SharedPanelFor(event, "Activities/EventNotice", process, opened, [=] {
    if (closed) closed(*isAccepted);
  });
  request.mayWait = true;
  return request;
}
