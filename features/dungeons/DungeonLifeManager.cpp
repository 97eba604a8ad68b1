#include "features/dungeons/DungeonLifeManager.h"

#include <algorithm>

#include "engine/core/WhileThere.h"
#include "engine/draw/Camera.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "features/dungeons/DungeonChapterBase.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

// Seconds.
constexpr double kBefore = 0.6, kDims = 0.2, kFlies = 0.7, kGrows = 0.6, kHangs = 0.3, kCracks = 0.9, kFalls = 1.1,
                 kBrightens = 0.5;
constexpr double kDark = 0.7;
constexpr double kSlotScale = 0.5, kShownScale = 1.1, kShownAtY = 0.6;  // part of the screen's height

// How many were drawn last, also before the level that has cost one.
int Drawn(const DungeonRun& run) {
  return GameInfoManager::Instance().GetGameTempData(run.config.Key("LifeNum"), false, run.LifeNum());
}
void NoteDrawn(const DungeonRun& run) {
  GameInfoManager::Instance().AddGameTempData(run.config.Key("LifeNum"), run.LifeNum());
}

}  // namespace

void DungeonLifeManager::OnStart() {
  DungeonRun run = DungeonChapterBase::Shown()->Run();
  RefreshLifeBar(std::max(Drawn(run), run.LifeNum()));
}

void DungeonLifeManager::RefreshLifeBar(int count) {
  for (int slot = 0; slot < std::ssize(lifes); ++slot) lifes[slot]->SetActive(slot < count);
}

bool DungeonLifeManager::CheckLifeConsume(std::function<void()> done) {
  DungeonRun run = DungeonChapterBase::Shown()->Run();
  int rest = run.LifeNum(), before = Drawn(run);
  NoteDrawn(run);
  RefreshLifeBar(std::max(rest, std::min(before, rest + 1)));
  if (rest >= before || rest >= std::ssize(lifes)) return false;
  StartRoutine(ShowLifeConsumeAnim(rest, std::move(done)));
  return true;
}

Routine DungeonLifeManager::ShowLifeConsumeAnim(int slot, std::function<void()> done) {
  auto end = WhileThere(this, std::move(done));
  co_await Seconds(kBefore);
  blackGround->object->SetActive(true);
  blackGround->SetAlpha(0);
  FadeTo(blackGround.Get(), kDark, kDims);
  Object* jewel = jewelBreakAnim->object;
  jewel->SetPosition(lifes[slot]->Position());
  jewel->SetLocalScale(kSlotScale);
  jewel->SetActive(true);
  jewelBreakAnim->Play("animation")->speed = 0;
  lifes[slot]->SetActive(false);
  Vec3 middle = Camera::Main()->FromViewport({0.5, kShownAtY, 0});
  MoveTo(jewel, {middle.x, middle.y, jewel->Position().z}, kFlies).SetEase(Ease::OutQuad);
  ScaleTo(jewel, kShownScale, kGrows).SetEase(Ease::OutQuad);
  co_await Seconds(kFlies + kHangs);
  jewelBreakAnim->Current()->speed = 1;
  co_await Seconds(kCracks);
  SoundBase::Instance()->PlaySound(AudioKind::IceBallHit);
  jewelBreakEffect->SetActive(true);
  co_await Seconds(kFalls);
  FadeTo(blackGround.Get(), 0, kBrightens);
  jewel->SetActive(false);
  jewelBreakEffect->SetActive(false);
  co_await Seconds(kBrightens);
  blackGround->object->SetActive(false);
  end();
}

void DungeonLifeManager::ShowDungeonLifeGuide(const std::string& tip, std::function<void()> done) {
  MenuHub::PointAt(object->Get<Image>(), tip, {.okButton = true, .isRect = true}, std::move(done))->canHide = false;
}
