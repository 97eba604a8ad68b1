/*
 * Keeps the tree of objects: what is active, what hangs where, where it is in the world and which
 * components it carries. Active state flows downward from an object's own flag, its sleep and its
 * parent's state into activeAll_, and the world wakes, enables or disables components when that
 * result changes. World matrices are computed on demand and cached until a place changes here or
 * above. Lists of components to wake or disable hold references, because component code that runs
 * meanwhile may destroy what they name.
 */
#include "engine/objects/Object.h"

#include <algorithm>

#include "engine/objects/World.h"

namespace {

// Its memory goes when the frame ends, and would take what hangs below it along.
void RefuseDestroyed(const Object* parent) {
  if (parent && parent->IsGone()) ThrowNone("parent");
}

}  // namespace

Object* Object::CreateAsleep(std::string name, Object* parent) {
  RefuseDestroyed(parent);
  auto* object = new Object(std::move(name));
  object->asleep_ = true;
  object->AttachTo(parent);
  return object;
}

Object* Object::Create(std::string name, Object* parent) {
  Object* object = CreateAsleep(std::move(name), parent);
  object->Activate();
  return object;
}

void Object::Activate() { ActivateTogether({this}); }

void Object::ActivateTogether(const std::vector<Object*>& objects) {
  std::vector<Ref<Object>> all(objects.begin(), objects.end());
  // All flags are cleared before the first call, so that an object listed below another one isn't
  // taken for asleep. One that hangs below a sleeping object outside the list is skipped, and
  // waits for that one's activation.
  for (Object* object : objects) object->asleep_ = false;
  for (auto& object : all) {
    if (!object || object->IsAsleep()) continue;
    object->Walk([](Object& at) {
      if (at.asleep_) return false;
      // Goes through a copy of the list, since a component's code may add others to the object.
      for (Component* component : std::vector(at.components_)) World::Get().Make(*component);
      return true;
    });
  }
  std::vector<Ref<Component>> changed;
  for (auto& object : all) {
    // CollectActive marks all it reaches, so an object given along with one above it isn't
    // collected twice.
    if (object && !object->activeAll_ && (!object->parent_ || object->parent_->activeAll_))
      object->CollectActive(changed);
  }
  World::Get().WakeAndEnable(changed);
}

bool Object::IsAsleep() const { return asleep_ || (parent_ && parent_->IsAsleep()); }

Object::~Object() {
  for (Component* component : components_) delete component;
}

// ----- active

void Object::SetActive(bool active) {
  if (active_ == active || IsGone()) return;
  active_ = active;
  UpdateActive();
}

// Wakes and enables, or disables, all whose state follows from a change here.
void Object::UpdateActive() {
  // An object is active only if its own flag is set, it isn't asleep and its parent is active in
  // turn.
  bool now = active_ && !asleep_ && (!parent_ || parent_->activeAll_);
  if (now == activeAll_) return;
  std::vector<Ref<Component>> changed;
  if (now) {
    CollectActive(changed);
    World::Get().WakeAndEnable(changed);
    return;
  }
  Walk([&](Object& at) {
    // Below an inactive object all is inactive already. The walk clears every flag before the
    // first component is told, so each sees the final state of the others.
    if (!at.activeAll_) return false;
    at.activeAll_ = false;
    for (Component* component : at.components_) changed.push_back(component);
    return true;
  });
  for (auto& ref : changed) {
    if (Component* component = ref.Get()) component->StopAllRoutines();
  }
  for (auto& ref : changed) {
    Component* component = ref.Get();
    // An earlier call in this loop may have activated the object again; its components are then
    // left alone.
    if (component && !component->object->activeAll_) World::Get().Disable(*component);
  }
}

void Object::CollectActive(std::vector<Ref<Component>>& found) {
  if (!active_ || asleep_) return;
  activeAll_ = true;
  for (Component* component : components_) found.push_back(component);
  for (Object* child : children_) child->CollectActive(found);
}

// ----- hierarchy

void Object::AttachTo(Object* parent) {
  parent_ = parent;
  if (parent) {
    parent->children_.push_back(this);
  } else {
    scene_ = &World::Get().ActiveScene();
    scene_->roots_.push_back(this);
  }
}

void Object::Detach() {
  if (parent_) {
    std::erase(parent_->children_, this);
  } else if (scene_) {
    std::erase(scene_->roots_, this);
  }
  parent_ = nullptr;
  scene_ = nullptr;
}

// Is it seen from behind, as a panel is in a language that runs the other way?
static bool IsTurnedOver(const Object* object) {
  // Two turns cancel out: 180 below a parent that has 180 too gives false.
  return object && (object->LocalAngles().y == 180) != IsTurnedOver(object->Parent());
}

void Object::SetParent(Object* parent, Place place) {
  // IsBelow counts the object itself, so neither it nor anything under it can become its parent,
  // which would close a loop.
  if (IsGone() || parent == parent_ || (parent && parent->IsBelow(this))) return;
  RefuseDestroyed(parent);
  // The place in the world has to be read before Detach, while the old parents still count.
  Vec3 position = Position();
  double angle = Angle();
  Affine world = ToWorld();
  bool turnsOver = IsTurnedOver(parent_) != IsTurnedOver(parent);  // it does so with its new parent
  Scene* scene = InScene();
  Detach();
  AttachTo(parent);
  if (!parent && scene && scene != scene_) {  // a child made a root stays in its scene
    std::erase(scene_->roots_, this);
    scene_ = scene;
    scene_->roots_.push_back(this);
  }
  if (place == Place::KeepWorld) {
    SetAngle(angle);
    Affine above = parent ? parent->ToWorld() : Affine{};
    // Without an inverse of the matrix above, no local scale or turn can be worked out.
    if (above.a * above.d != above.b * above.c) {  // else nothing has a size there
      Affine local = above.Inverse() * world;
      // ToWorld multiplies the scale by these cosines, 1 for an angle of 0 and -1 for 180, so they
      // are divided out again below.
      double flipX = std::cos(angles_.y * kPi / 180), flipY = std::cos(angles_.x * kPi / 180);
      // Which way is up stays as it was, so that a mirrored object stays mirrored.
      double height = std::copysign(Vec2{local.c, local.d}.Length(), scale_.y * flipY);
      // In ToWorld the second column is (-sine, cosine) times the height. With c = -2, d = 0 and
      // height 2 this is atan2(1, 0), 90 degrees.
      if (height != 0) angles_.z = std::atan2(-local.c / height, local.d / height) * 180 / kPi;
      // The first column measured along the turned x axis: a width with its sign.
      double turn = angles_.z * kPi / 180, width = local.a * std::cos(turn) + local.b * std::sin(turn);
      if (flipX != 0) scale_.x = (turnsOver ? -width : width) / flipX;
      if (flipY != 0) scale_.y = height / flipY;
    }
    MarkPlaceChanged();
    SetPosition(position);
  } else {
    MarkPlaceChanged();
  }
  if (placeObserver) placeObserver->OnParentChanged();
  // The new parent may be active where the old one wasn't, or the other way round.
  UpdateActive();
}

Object* Object::Child(int index) const { return index >= 0 && index < ChildCount() ? children_[index] : nullptr; }

int Object::SiblingIndex() const {
  if (IsGone()) return 0;
  const auto& siblings = parent_ ? parent_->children_ : scene_->roots_;
  return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Object::SetSiblingIndex(int index) {
  if (IsGone()) return;
  auto& siblings = parent_ ? parent_->children_ : scene_->roots_;
  std::erase(siblings, this);
  // Clamped after the object is taken out: with three others left, any index from 3 up puts it
  // last.
  siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), this);
}

bool Object::IsBelow(const Object* other) const {
  for (const Object* at = this; at; at = at->parent_) {
    if (at == other) return true;
  }
  return false;
}

Object* Object::Root() {
  Object* at = this;
  while (at->parent_) at = at->parent_;
  return at;
}

Scene* Object::InScene() { return Root()->scene_; }

void Object::KeepAcrossScenes() {
  // Scenes hold roots only, so a call on a child keeps the whole tree it belongs to.
  Object* root = Root();
  Scene* kept = &World::Get().KeptScene();
  if (IsGone() || root->scene_ == kept) return;
  std::erase(root->scene_->roots_, root);
  kept->roots_.push_back(root);
  root->scene_ = kept;
}

Object* Object::Find(std::string_view path) const {
  size_t slash = path.find('/');
  std::string_view first = path.substr(0, slash);
  for (Object* child : children_) {
    if (child->name != first) continue;
    if (slash == std::string_view::npos) return child;
    // Siblings may share a name: when the first "a" has no "b", the search for "a/b" goes on with
    // the next "a".
    if (Object* found = child->Find(path.substr(slash + 1))) return found;
  }
  return nullptr;
}

std::string Object::Path() const { return parent_ ? parent_->Path() + "/" + name : name; }

void Object::SetTag(std::string tag) {
  if (tag == tag_) return;
  auto& tagged = World::Get().tagged_;
  if (!tag_.empty()) std::erase_if(tagged[tag_], [slot = Bits().slot](auto& one) { return one.bits.slot == slot; });
  tag_ = std::move(tag);
  if (!tag_.empty()) tagged[tag_].push_back(this);
}

// ----- place

void Object::MarkPlaceChanged() {
  toWorldKnown_ = false;
  for (PlaceWatcher* watcher : placeWatchers) watcher->OnPlaceChanged();
  for (Object* child : children_) {
    // Computing a matrix computes all those above it, so below a child without a known one nothing
    // is known either, and the walk can stop there.
    if (child->toWorldKnown_) child->MarkPlaceChanged();
  }
}

const Affine& Object::ToWorld() const {
  if (toWorldKnown_) return toWorld_;
  double turn = angles_.z * kPi / 180, cosine = std::cos(turn), sine = std::sin(turn);
  if (angles_.z == 0) cosine = 1, sine = 0;
  double x = scale_.x * (angles_.y == 0 ? 1 : std::cos(angles_.y * kPi / 180));
  double y = scale_.y * (angles_.x == 0 ? 1 : std::cos(angles_.x * kPi / 180));
  // Scales first, then turns, then moves; the parent's matrix is applied after that.
  Affine local{cosine * x, sine * x, -sine * y, cosine * y, position_.x, position_.y};
  toWorld_ = parent_ ? parent_->ToWorld() * local : local;
  toWorldKnown_ = true;
  return toWorld_;
}

void Object::SetLocalPosition(Vec3 position) {
  position_ = position;
  MarkPlaceChanged();
  if (placeObserver) placeObserver->OnLocalPositionSet();
}

Vec3 Object::Position() const {
  const Affine& world = ToWorld();
  double z = 0;
  for (const Object* at = this; at; at = at->parent_) z += at->position_.z;
  return {world.tx, world.ty, z};
}

void Object::SetPosition(Vec3 position) {
  if (!parent_) return SetLocalPosition(position);
  Vec2 local = parent_->ToWorld().Inverse() * position;
  // The matrix covers x and y only, while z adds up along the parents: 5 in the world below a
  // parent at 3 becomes 2.
  SetLocalPosition({local.x, local.y, position.z - parent_->Position().z});
}

void Object::SetLocalScale(Vec3 scale) {
  scale_ = scale;
  MarkPlaceChanged();
}

void Object::SetLocalAngles(Vec3 angles) {
  angles_ = angles;
  MarkPlaceChanged();
}

double Object::Angle() const {
  double angle = 0;
  // A plain sum that isn't wrapped: 270 below 180 gives 450.
  for (const Object* at = this; at; at = at->parent_) angle += at->angles_.z;
  return angle;
}

void Object::SetAngle(double degrees) {
  SetLocalAngles({angles_.x, angles_.y, degrees - (parent_ ? parent_->Angle() : 0)});
}

// ----- components

Component& Object::Add(const ComponentType& type) {
  Component* component = type.make();
  component->type_ = &type;
  component->object = this;
  components_.push_back(component);
  // In a sleeping tree both steps are left to the later activation, which makes all components
  // before it wakes any.
  if (!IsAsleep()) World::Get().Make(*component);
  if (activeAll_) World::Get().WakeAndEnable({component});
  return *component;
}
