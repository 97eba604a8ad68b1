// In what order a return to the map shows what waits: the priorities of its queue, from the first to the last. What
// pops up by itself takes the step that it belongs to; equals come as they were queued. A number between two steps is
// for one that has to come before or after its neighbours.
#pragma once

namespace PopupOrder {

constexpr int kWinnings = 6000;   // what the last level has won flies to its place
constexpr int kOwed = 1000;       // prizes that he claims: what comes behind them may lead on into a level
constexpr int kOnlyNow = 999;     // no later map has it, as the day's gift or a farewell
constexpr int kEnd = 900;         // an event is over
constexpr int kNews = 200;        // an event begins or calls him back, and what else is new
constexpr int kNotice = 100;      // most others
constexpr int kHint = 20;         // a finger that points at something
constexpr int kBeforeOffers = 8;  // an island is over; the day's cards, and before them their guide
constexpr int kOffer = 6;         // what sells; OfferGate chooses what comes
constexpr int kPage = 4;          // an event's page: its PLAY leads into a level, and what waits goes with the map
constexpr int kInvitation = 3;    // into another event's level: the page that he comes from is first
constexpr int kNextLand = 2;      // the map goes there; an island is announced
constexpr int kWalk = 1;          // the figure goes to the next level
constexpr int kNextLevel = -1;    // whose panel opens

}  // namespace PopupOrder
