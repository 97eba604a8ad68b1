#include "events/christmas/town/ChristmasSmallTownActivity.h"

#include "economy/Rewards.h"
#include "events/christmas/town/MenuPanel_Decorate.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr auto kReport = FirebaseRecordManager::RecordType::Xmas_Town_Task;

}  // namespace

void ChristmasSmallTownActivity::Init(DateTime start, DateTime end) {
  ChainEvent::Init(start, end);
  kDouble.PopUpOnDoubleDay(*this);
  CheckResult();
}

void ChristmasSmallTownActivity::AfterWelcome() {
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  FirebaseRecordManager::RecordDataByEvent(kReport, {"TaskNum", 0});
}

void ChristmasSmallTownActivity::CheckResult() { TreeAndTown::ReportStages(chain, "DecorateLinkRecord", kReport, 1); }

// ----- its end

// The farewell turns the hammers that are left into coins.
void ChristmasSmallTownActivity::ActivityShutDown() {
  iconType = decorate.consumeType;
  ChainEvent::ActivityShutDown();
}

ItemPackage ChristmasSmallTownActivity::ClaimLeft() {
  if (!SmallTown::IsPrizeDue()) return {};
  SmallTown::NotePrizeTaken();
  return ItemPackage(townPrize);
}

void ChristmasSmallTownActivity::GiveTownPrize(Action done) {
  Rewards::Give(ItemPackage(townPrize), SmallTown::NotePrizeTaken,
                {.source = kName, .chest = "SmallTown_Chest", .done = std::move(done)});
}

// ----- its page

int ChristmasSmallTownActivity::CountOnButton() {
  bool canBuild = decorate.canDecorate() && !SmallTown::IsFinished();
  return canBuild || SmallTown::IsPrizeDue() || ChainEvent::CountOnButton() > 0 ? 1 : 0;
}

PanelRequest ChristmasSmallTownActivity::RequestForPage() {
  auto show = [this](Object& page) { page.Get<MenuPanel_Decorate>()->Init(this); };
  return RequestFor(opens, show, [this] { RenewBadge(); });
}
