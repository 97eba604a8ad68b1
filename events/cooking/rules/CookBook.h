// The recipes, how often each was cooked, and the three on the bars: one of each column of the book, for which packs
// bring what is missing. A recipe's flag is its place in the book, from 0.
#pragma once

#include <array>
#include <vector>

#include "events/cooking/tables/AnnSecRecipe.h"

namespace CookBook {

constexpr int kBars = 3;
using Bars = std::array<int, kBars>;

std::vector<AnnSecRecipe> Recipes();  // who collects cards cooks for card packs

// ----- what was cooked
std::vector<int> GetHasCompleteSerial();  // how often, by flag
bool CheckFlagHasComplete(int flag);
int GetRecipeSerialHasCompleteProgress();  // different ones
void NoteCooked(int flag);
void ForgetCooked();

// ----- the bars
Bars GetResultSerial(bool useOutput);  // by column, or as they are shown
bool HasAllComplete();                 // each of the three was cooked
bool IsAnyAvaliable();                 // one of the three can be cooked now
// First row after row; when all were shown, at random, with preference for what was never cooked.
void RenewSerialToNext();

}  // namespace CookBook
