// What sits on a bubble: how it is put there, opened and broken, and the objects that draw it.
#include <algorithm>

#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/AttachmentBase.h"
#include "level/board/Ball.h"
#include "level/board/GameSceneFactory.h"
#include "level/specials/BallManager.h"
#include "level/specials/CubAni.h"

namespace {

// In front of the bubble's picture, or behind it by as much.
constexpr int kKindOrder = 20, kAttachmentOrder = 40;
constexpr float kLongestIdleStart = 6;  // so that figures of one kind don't move in step
constexpr double kBreakingShown = 3;
constexpr double kLeafSize = 1.2, kLeafGrowing = 0.3, kLeafWait = 0.1, kLeafFading = 0.4;

// A copy on the middle of the bubble, under the template's own name.
Object* PutOn(const Ball& ball, const Asset<Template>& source) {
  Object* made = Instantiate(source, ball.object);
  made->name = source->Original().name;
  made->SetLocalPosition({});
  made->SetLocalScale(1);
  return made;
}

void SortBy(Ball& ball, Object* part, int order) {
  auto* picture = part->Get<SpriteRenderer>();
  SpriteRenderer* own = ball.BallSpr();
  if (!picture || !own) return;
  picture->sortingLayer = own->sortingLayer;
  picture->sortingOrder = own->sortingOrder + order;
}

void ShowBreaking(const Ball& ball, const AttachmentKind& attachment) {
  if (!attachment.onDestroyEffect) return;
  Object* effect = Instantiate(attachment.onDestroyEffect, ball.object);
  effect->SetPosition(ball.object->Position());
  Destroy(effect, kBreakingShown);
}

}  // namespace

// ----- putting on

void Ball::InitAttachment(const Asset<Template>& attachPrefab, double scale) {
  if (!m_attachmentKind) return;
  if (CubAni* creature = IsCueBall() ? object->GetBelow<CubAni>(Inactive::Include) : nullptr) {
    creature->isAttached = true;
  }
  bool isCloudFirst = IsAttach(AttachmentTypes::Cloud);
  if (isCloudFirst || (secondAttachmentKind && secondAttachmentKind->attachmentType == AttachmentTypes::Cloud)) {
    isHide = true;
    Object* cloud = PutOn(*this, GameSceneFactory::Instance()->GetCloudGameOject());
    cloud->SetLocalScale(scale);
    cloudSkelAni = cloud->GetBelow<Skeleton>();
    if (isCloudFirst) return;
  }

  BallManager& manager = *BallManager::instance();
  if (IsAttach(AttachmentTypes::CloudCreator)) {
    AttachmentKindRef creator = m_attachmentKind;
    manager.RegisterCloudCreator(*this, creator);
    if (!m_attachmentKind) return;
  }
  auto handler = manager.attachmentDataDic.find(m_attachmentKind->attachmentType);
  if (handler != manager.attachmentDataDic.end()) return handler->second->AttachmentCreate(*this);

  const AttachmentKind& kind = *m_attachmentKind;
  if (kind.prefab) {
    if (IsPrefabExist(kind.prefab->Original().name)) return;
    Object* made = PutOn(*this, kind.prefab);
    prefabList.emplace_back(made);
    bool isBehind = kind.applyingPrefab == ApplyingPrefabTypes::Behind;
    if (kind.applyingPrefab == ApplyingPrefabTypes::Apply) SortBy(*this, made, kAttachmentOrder);
    if (isBehind && ItemKind && ItemKind->applyingPrefab == ApplyingPrefabTypes::Behind) {
      SortBy(*this, made, -kAttachmentOrder);
    }
  } else if (kind.applyingSprType == ApplyingPrefabTypes::Replace) {
    BallSpr()->sprite = kind.sprite;
    BallSpr()->sortingOrder += kAttachmentOrder;
  } else {
    Object* made = PutOn(*this, attachPrefab);
    SprRenderAttach = made->Get<SpriteRenderer>();
    SprRenderAttach->sprite = kind.sprite;
    SortBy(*this, made, kind.applyingSprType == ApplyingPrefabTypes::Apply ? kKindOrder : -kKindOrder);
  }
}

void Ball::AddPrefab() {
  const Asset<Template>& source = ItemKind->prefab;
  if (IsPrefabExist(source->Original().name)) return;
  Object* made = PutOn(*this, source);
  prefabList.emplace_back(made);
  if (ItemKind->applyingPrefab == ApplyingPrefabTypes::Apply) SortBy(*this, made, kKindOrder);
  if (ItemKind->applyingPrefab == ApplyingPrefabTypes::Behind) SortBy(*this, made, -kKindOrder);
  if (ItemKind->applyingPrefab == ApplyingPrefabTypes::Apply && ItemKind->itemType == ItemTypes::Elf) {
    ani = made->GetBelow<Skeleton>();
    if (ani) ani->Play(ani->animation, true)->time = Random::Float(0, kLongestIdleStart);
  }
  InitArrowBall(made);
}

bool Ball::IsPrefabExist(std::string_view prefabName) const {
  return std::any_of(prefabList.begin(), prefabList.end(),
                     [&](const Ref<Object>& one) { return one && one->name == prefabName; });
}

void Ball::DestroyPrefabs() {
  for (auto& one : prefabList) Destroy(one);
  prefabList.clear();
}

void Ball::DestoryOriginPrefab() {
  if (!prefabList.empty()) Destroy(prefabList.front());
}

void Ball::DestroyAttachPrefabs() {
  if (prefabList.size() == 1 || prefabList.size() == 2) Destroy(prefabList.back());
}

// ----- what breaks

void Ball::BreakIce() {
  if (!IsAttach(AttachmentTypes::Ice)) return;
  SoundBase::Instance()->PlaySound(AudioKind::IceBallHit);
  BreakAttachment();
}

void Ball::BreakAttachment() {
  isUnbreakable = false;
  if (m_attachmentKind) ShowBreaking(*this, *m_attachmentKind);
  m_attachmentKind = nullptr;
  DestroyAttachPrefabs();
}

void Ball::BreakLeafAttachment() {
  isUnbreakable = false;
  if (m_attachmentKind) ShowBreaking(*this, *m_attachmentKind);
  m_attachmentKind = nullptr;
  auto leaf = std::find_if(prefabList.begin(), prefabList.end(), [&](const Ref<Object>& one) {
    return one && (prefabList.size() == 1 || one->name == "LeafPrefab");
  });
  if (leaf == prefabList.end()) return;
  BreakLeafAnimation(leaf->Get(), kLeafSize, kLeafGrowing, 0, kLeafFading, [leaf = *leaf] { Destroy(leaf); });
}

void Ball::BreakLeafAnimation(Object* leaf, double enlarge, double enlargeTime, double fade, double fadeTime,
                              Done done) {
  Sequence steps;
  steps.Append(ScaleTo(leaf, enlarge, enlargeTime).SetEase(Ease::InOutQuint)).Wait(kLeafWait);
  if (auto* picture = leaf->GetBelow<SpriteRenderer>()) {
    steps.Insert(enlargeTime, FadeTo(picture, fade, fadeTime).SetEase(Ease::InCirc));
  }
  steps.OnDone(std::move(done));
}

// ----- nothing in the game calls these

void Ball::SetOrderPrefabs() {
  for (auto& one : prefabList) {
    if (!one) continue;
    SortBy(*this, one.Get(), kKindOrder);
    for (Object* part : one->Children()) SortBy(*this, part, kKindOrder);
  }
}
