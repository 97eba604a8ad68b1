#include "level/around/lessons/Tutorial.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/text/Localization.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Canvas.h"
#include "foundation/player/CommonModel.h"
#include "level/around/lessons/ReflectionGuide.h"
#include "level/around/props/MenuAddProp.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelEditorBase.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/Boosters.h"
#include "level/turn/mainscript.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

using Kind = LevelTutorial::Kind;

bool Setting(RemoteConfigType type) { return ConfigManager::Instance().GetValue_bool(type); }

bool Teaches() { return !PlayMode::IsInDungeon() && PlayMode::Played().teaches; }

bool HasTakenBooster(int guideLevel) {
  auto booster = std::ranges::find(kBoosters, guideLevel, &Booster::guideLevel);
  return booster != kBoosters.end() && (*InitScript::bUseBoost)[booster - kBoosters.begin()];
}

std::string ToldKey(const LevelTutorial& row) {
  return Str("LessonTold_", row.subject.empty() ? row.title : row.subject);
}

void Remember(const LevelTutorial& row) { Preferences::SetInt(ToldKey(row), 1); }

bool IsDue(const LevelTutorial& row, bool isNew) {
  if (row.kind == Kind::Prop) return MenuAddProp::IfNewBoostTypeAppend(MenuAddProp::GetBoostType(row.level));
  if (Preferences::GetInt(ToldKey(row)) > 0) return false;
  switch (row.kind) {
    case Kind::Lesson:
      return isNew && (!row.IsAboutBubbles() || row.FindCell());
    case Kind::OldShootGuide:
      return isNew && !Setting(RemoteConfigType::IF_USE_NEW_SHOOT_GUIDE);
    case Kind::Booster:
      return HasTakenBooster(row.level);
    case Kind::Bounce:
      return isNew && Setting(RemoteConfigType::IF_USE_REFLECTION_GUIDE);
    default:
      return false;
  }
}

void Prepare(mainscript& level) { level.StartRoutine(level.BeforeGamePrepare()); }

}  // namespace

std::vector<LevelTutorial> Tutorial::Due(const std::vector<std::string>& testLevels) {
  if (!Teaches()) return {};
  int level = mainscript::Instance()->currentLevel;
  bool isNew =
      CommonModel::Instance().GetLevelStarsCount(level) == 0 && !std::ranges::count(testLevels, Str(level));
  std::vector<LevelTutorial> rows = LevelTutorials::Of(level);
  std::erase_if(rows, [isNew](const LevelTutorial& row) { return !IsDue(row, isNew); });
  return rows;
}

void Tutorial::ShowTutorial(const std::vector<std::string>& testLevels) {
  std::vector<LevelTutorial> lessons = Due(testLevels);
  std::erase_if(lessons, [](const LevelTutorial& row) {
    if (row.kind != Kind::Bounce) return false;
    if (ReflectionGuide* bounce = ReflectionGuide::Instance()) bounce->Begin(row.term);
    Remember(row);
    return true;
  });
  if (lessons.empty()) return Prepare(*mainscript::Instance());
  GameEvent::Instance()->SetGameStatus(GameState::Tutorial);
  MenuHub::BlockTouches(false);
  StartRoutine(Teach(std::move(lessons)));
}

Routine Tutorial::Teach(std::vector<LevelTutorial> rows) {
  for (const LevelTutorial& row : rows) {
    Square* cell = row.scene ? nullptr : row.FindCell();
    if (!row.scene && !cell) continue;
    TutorialPanel& panel = cell ? *bubblePanel : *scenePanel;
    isConfirmed = false;
    if (cell) Light(*cell);
    panel.Show(row, cell);
    co_await Until([this] { return isConfirmed; });
    Remember(row);
    co_await RealSeconds(PanelMotion::Close(*panel.object));
    panel.object->SetActive(false);
  }
  mainscript& level = *mainscript::Instance();
  MenuAddProp* props = MenuAddProp::Instance();
  if (props && std::ranges::count(rows, Kind::Prop, &LevelTutorial::kind)) {
    props->ReceiveNewProp(level.currentLevel, nullptr);
  } else {
    Prepare(level);
  }
}

// The panel's button stands in for the guide's own.
void Tutorial::Light(const Square& cell) {
  Guide& guide = *MenuHub::SharedGuide();
  if (Camera::Main()->WorldRect().Contains(cell.object->Position())) guide.target = cell.object;
  guide.showTip = guide.showTipHand = false;
  guide.showOKBtn = true;
  guide.activeClickCountDown += ConfigManager::Instance().GetValue_float(RemoteConfigType::TUTORIAL_WAIT_TIME);
  guide.SetCallback([self = Ref(this)] {
    if (self) self->isConfirmed = true;
  });
  guide.Show();
}

void Tutorial::Confirm() {
  isConfirmed = true;
  MenuHub::HideGuide();
}

// ----- the panels

void TutorialPanel::Show(const LevelTutorial& row, const Square* cell) {
  title->SetTerm(row.title);
  desText->SetTerm(row.term);
  cell ? ShowBubble(row, *cell) : ShowScene(row);
  if (cell) KeepClearOf(*cell);
  double wait = ConfigManager::Instance().GetValue_float(RemoteConfigType::TUTORIAL_WAIT_TIME);
  confirm->SetActive(wait <= 0);
  if (wait > 0) CallAfter("confirm", wait, [this] { confirm->SetActive(true); });
  object->SetActive(true);
}

void TutorialPanel::ShowScene(const LevelTutorial& row) {
  hint->object->SetActive(!row.hint.empty());
  if (!row.hint.empty()) hint->SetTerm(row.hint);
  if (sceneRoot->ChildCount() > 0) DestroyNow(sceneRoot->Child(0));
  sceneRoot->SetLocalScale({Localization::IsRightToLeft() ? -1.0 : 1.0, 1, 1});
  Instantiate(row.scene, sceneRoot.Get());
}

void TutorialPanel::ShowBubble(const LevelTutorial& row, const Square& cell) {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  bool isAttached = row.items.empty();
  ItemKindRef item = cell.Busy() ? cell.Busy()->ItemKind : catalogue.Item(row.items.at(0));
  bubble->sprite = item->editorUI ? item->editorUI : item->sprite;
  attachment->sprite = row.picture;
  if (isAttached && !row.picture) attachment->sprite = catalogue.Attachment(row.attachments.front())->sprite;
  attachment->object->SetActive(static_cast<bool>(attachment->sprite));
}

// At the screen's foot, or above a bubble that it would cover there.
void TutorialPanel::KeepClearOf(const Square& cell) {
  constexpr double kFoot = 48, kRibbon = 96, kAroundBubble = 108;  // design pixels
  UIRect& frame = *object->Find("Panel")->Get<UIRect>();
  Vec2 seen = Canvas::Above(object)->DrawnBy()->FromScreen(Camera::Main()->ToScreen(cell.object->Position()));
  double height = object->ToLocal(seen).y + object->Get<UIRect>()->Height() / 2;
  bool covers = height - kAroundBubble < kFoot + frame.Height() + kRibbon;
  frame.SetAnchoredY((covers ? height + kAroundBubble : kFoot) + frame.Height() / 2);
}
