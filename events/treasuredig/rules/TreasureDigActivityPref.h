// The keys under which one window of the dig is saved.
#pragma once

#include "engine/core/Enum.h"

ENUM(TreasureDigActivityPref,
     TREASUREDIG_SHOPRECORD,                                      // how often the sale was closed
     TREASUREDIG_CURRENTLEVELFLAG, TREASUREDIG_ISSHOVEABLELEVEL,  // only ever deleted
     TREASUREDIG_FIREBASERECORD,                                  // true until the first visit was reported
     TREASUREDIG_TREASURESERIAL,                                  // the board: a DigCell for each card
     TREASUREDIG_ABLECOUNT,                                       // shovels owned
     TREASUREDIG_CHESTOPENNUM,                                    // chests opened
     TREASUREDIG_STATE,                                           // 1: this board's advert was watched
     TREASUREDIG_SERIALNUM,                                       // the layout that was drawn last
     TREASUREDIG_SHOVENUM)                                        // shovels received
