#include "economy/EventItems.h"
#include "program/Subsystems.h"

void RegisterBoardGamesTables();

void RegisterBoardgames(TypeRegistry&) {
  using enum TotalItemType;
  RegisterBoardGamesTables();
  EventItems::Add({.item = Stick});
  EventItems::Add({.item = HatTrick_Hat, .event = "hattrick"});
  EventItems::Add({.item = Dice, .event = "FlyingChess", .coinsWhenLate = 50});
}
