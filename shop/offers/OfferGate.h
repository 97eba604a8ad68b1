// Keeps a player from being buried in offers. All that sells by itself asks here while the events start; the counts of
// its pop rule say when it is due. When what may wait has room (Panels.h), the one comes that he hasn't seen for longest;
// one that he has never seen may also come second. The others stay due and call from their buttons. None comes on a day
// with a purchase, in a player's first days (the remote Offer_QuietDays), in a dungeon, or while the store can't be
// reached.
//
//   OfferGate::Ask(RequestFor("SummerOffer"), {2}, kImportance);  // in an Activity: from the day's second return on
#pragma once

#include "shop/offers/PopRule.h"
#include "ui/shell/panels/Panels.h"

namespace OfferGate {

// The importance counts among offers alone: in the queue all have the same place.
void Ask(PanelRequest request, const PopCounts& counts, int importance);
// One that comes but once, with an event's end, waits for the store alone. What it marks as seen belongs into `opened`.
// Its importance is its place in the queue.
void AskOnce(PanelRequest request, int importance);

bool IsNewPlayer();  // nothing sells by itself in these days, also not under a win

// For an offer that follows a tap: it comes some returns to the map after the last one (the remote Offer_QuietReturns).
bool IsOpen();
void NoteShown(const std::string& offer);
void Forget(const std::string& offer);  // he has seen it, maybe by himself: it isn't due any more

// For the ActivityManager: at the entry of the map, and when all events have asked.
void EnterMap();
void Choose();

}  // namespace OfferGate
