// The kinds of prize wheel. Which row of the table Spins each one opens: WheelRules::WheelOf of features/wheel.
#pragma once

#include "engine/core/Enum.h"

ENUM(TurntableType, Normal, Upgrade, Activity, Christmas, STPartrick, STPartrick_Free, EasterGreen, EasterRed,
     WhackAMole, Anniversary, Anniversary_Food, Advanced, Champion, LabourDay, LabourDayCoin, Advanced_Upgrade,
     Halloween, Thanksgiving, Christmas2021, Indra, FlyChessAllDice, FlyChessGreen, FlyChessUpgrade, WhackAMoleNew,
     HatTrick)

constexpr const char* kWheelBundle = "turntable";
constexpr int kWheelSlots = 8;
