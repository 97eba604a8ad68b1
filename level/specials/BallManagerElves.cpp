// Which bubbles elves fly to, and elves set free by others than elf bubbles.
#include <algorithm>

#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelDifficultyManager.h"
#include "level/specials/BallManager.h"
#include "level/specials/Elf.h"

namespace {

// A list of 7 is not enough, one of 8 is.
constexpr size_t kWorthyGroup = 7;  // bubbles of one colour that hang together; more are worth an elf

template <class Test>
BallManager::BallList Only(const BallManager::BallList& all, const Test& test) {
  BallManager::BallList some;
  std::copy_if(all.begin(), all.end(), std::back_inserter(some), [&](auto& ball) { return test(*ball); });
  return some;
}

}  // namespace

void BallManager::BallExtraElf(Ball& ball, int count) {
  SoundBase::Instance()->PlaySound(AudioKind::ElfBurst);
  // Works on a clone, as changing the type on the bubble's own kind would turn the bubble itself
  // into an elf. All elves of this call share the one clone.
  auto item = std::make_shared<ItemKind>(ball.ItemKind->Clone());
  item->itemType = ItemTypes::Elf;
  for (int i = 0; i < count; ++i) Elf::SetFree(ball.object->Position(), item);
}

BallManager::BallList BallManager::GetElfTarget(const BallList& ballList) {
  // One roll decides for the whole list: either it is narrowed to the worthy targets or it comes
  // back as it was.
  bool aims = TimeNumArrayUtil::CheckChance(LevelDifficultyManager::Instance().ElfTargetChance(), chance);
  return aims ? GetWorthyElfTargets(ballList) : ballList;
}

BallManager::BallList BallManager::GetWorthyElfTargets(const BallList& ballList) {
  BallList worthy = Only(ballList, [this](Ball& ball) { return IsContainPriorityElfTarget(ball); });
  if (!worthy.empty()) return worthy;
  // With no priority target, whatever elves do not shun will do. This can leave the list empty.
  return Only(ballList, [](Ball& ball) { return !BallExpend::IsShunnedByElves(ball); });
}

bool BallManager::IsContainPriorityElfTarget(Ball& ball) {
  if (BallExpend::IsWorthAnElf(ball)) return true;
  if (!ball.IsType(ItemTypes::Simple)) return false;
  // Bubbles without a kind match no colour, so they end the group.
  auto same = [color = ball.ItemKind->color](Ball& other) { return other.ItemKind && other.ItemKind->color == color; };
  return GetConectedBalls(ball, true, same, same).size() > kWorthyGroup;
}

Ball* BallManager::GetInLookElfTargetBall(const BallList& lookedball) {
  BallList open = Only(lookedball, [](Ball& ball) {
    return !ball.IsAttach(AttachmentTypes::Bat) && !ball.IsAttach(AttachmentTypes::Crow);
  });
  // Bubbles with a bat or a crow are a last resort, used when nothing else is in view. The given
  // list must hold at least one bubble, since its smallest row is read below.
  if (open.empty()) open = lookedball;
  if (TimeNumArrayUtil::CheckChance(LevelDifficultyManager::Instance().ElfHighPriorityRate(), chance)) {
    int top = (*std::min_element(open.begin(), open.end(), [](auto& a, auto& b) { return a->Row < b->Row; }))->Row;
    // Keeps the smallest row number: of rows 4, 2 and 2, the two in row 2 remain and chance picks
    // between them.
    open = Only(open, [top](Ball& ball) { return ball.Row == top; });
  }
  return chance.Pick(open).Get();
}
