// What tells the two digs apart: where each saves, and how it pays. The other rules and the page read it,
// and know neither dig by name.
#pragma once

#include <array>
#include <string>

struct DigRules {
  static const DigRules& TreasureDig();
  static const DigRules& GoldRush();

  struct Keys {
    std::string shovels;  // owned
    std::string received, chestsOpened;
    std::string board;       // a DigCell for each card
    std::string lastLayout;  // that was drawn
    std::string advert;      // 1: it was watched, and there is no other for now
    std::string firstVisit;  // true until it was reported
    std::string saleLevel, saleCloses;
  };
  struct Coins {
    int fewest, most;
  };

  Keys keys;
  std::string prizes;                // its table, Activities/<name>.data.json
  std::array<int, 7> stages;         // their chests; the last repeats
  Coins underGold, underNothing;     // what such a card pays
  bool staysOpen;                    // after a chest that completes no stage; else the page closes
  bool hasAdvertEachBoard;           // else one a run
  std::string source, digsBoughtAs;  // for the analytics
  bool reportsCounts;                // of shovels received and chests opened
};
