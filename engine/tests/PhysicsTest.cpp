/*
 * Checks line casts, touch queries and trigger zones against shapes placed by hand. The helpers
 * join the names of what was hit into one string, so that a single comparison covers which objects
 * were found, their order and any doubles. All tests share the one World, which is cleared after
 * each of them.
 */
#include "engine/physics/Physics.h"

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/objects/World.h"
#include "engine/physics/TriggerZone.h"

namespace {

class Casting : public testing::Test {
 protected:
  void TearDown() override { World::Get().Clear(); }
  static Object* Box(std::string name, Vec2 at, Vec2 size, int layer = 0, Object* parent = nullptr) {
    Object* object = Object::Create(std::move(name), parent);
    object->SetLocalPosition(at);
    object->layer = layer;
    object->Add<BoxCollider>().SetSize(size);
    return object;
  }
  static std::string Hits(Vec2 from, Vec2 to, int layers = Physics::kAllLayers) {
    std::string names;
    for (const LineHit& hit : Physics::CastLine(from, to, layers)) names += hit.object->name;
    return names;
  }
  // What a round collider there touches.
  static std::string Around(Vec2 center, double radius) {
    // The probe is a real object in the world, so it has to go before the next query could find
    // it.
    Object* round = Object::Create("round");
    round->SetLocalPosition(center);
    CircleCollider& shape = round->Add<CircleCollider>();
    shape.SetRadius(radius);
    std::string names;
    for (Collider* other : Physics::Touching(shape)) names += other->object->name;
    DestroyNow(round);
    return names;
  }
};

}  // namespace

TEST_F(Casting, LinesReportEveryHitFromTheirStartOn) {
  Box("a", {0, 2}, {1, 1});
  Object* round = Object::Create("b");
  round->SetLocalPosition({0, 5});
  round->Add<CircleCollider>().SetRadius(1);
  Box("c", {0, 0}, {1, 1});                 // the start lies in it
  // It spans x from 0.8 to 1. The upright lines at x = 0 miss it, while the one to (2, 9) enters
  // it at y = 3.6.
  Box("wall", {0.9, 100}, {0.2, 100'000});  // beside the line, then in its way
  EXPECT_EQ(Hits({0, 0}, {0, 9}), "cab");
  EXPECT_EQ(Hits({0, 9}, {0, 0}), "bac");
  // The slanted line passes the centre of "b" at a distance of about 1.08, just outside its radius
  // of 1.
  EXPECT_EQ(Hits({0, 0}, {2, 9}), "cawall");
  auto hits = Physics::CastLine({0, 0}, {0, 100});
  ASSERT_EQ(hits.size(), 3u);
  // A line that starts inside a shape hits it at the start itself, not at the edge where it
  // leaves.
  EXPECT_EQ(hits[0].point, Vec2(0, 0));
  EXPECT_EQ(hits[1].point, Vec2(0, 1.5));
  EXPECT_EQ(hits[2].point, Vec2(0, 4));
  EXPECT_DOUBLE_EQ(hits[2].distance, 4);
}

TEST_F(Casting, ALineThatPassesAFootMeetsTheTopOnce) {
  Box("post", {5, 5}, {1, 10});
  // The post covers y from 0 to 10 and the line enters it at (4.5, 4.5). A second report would
  // give "postpost".
  EXPECT_EQ(Hits({0, 0}, {10, 10}), "post");
  EXPECT_EQ(Around({4, 5}, 2), "post");
}

TEST_F(Casting, OnlyWhatIsOnCountsAndWhereItIsNow) {
  Object* board = Object::Create("board");
  Object* a = Box("a", {0, 1}, {1, 1}, 3, board);
  Object* b = Box("b", {0, 3}, {1, 1}, 4, board);
  EXPECT_EQ(Hits({0, 0}, {0, 9}), "ab");
  // The layers are a bit mask, so 1 << 4 lets only layer 4 through.
  EXPECT_EQ(Hits({0, 0}, {0, 9}, 1 << 4), "b");
  // Only the parent moves; the colliders of its children must follow without being touched
  // themselves.
  board->SetLocalPosition({0, -50'000});
  EXPECT_EQ(Hits({0, 0}, {0, 9}), "");
  board->SetLocalPosition({0, 0.5});
  a->Get<BoxCollider>()->SetEnabled(false);
  EXPECT_EQ(Hits({0, 0}, {0, 9}), "b");
  b->SetActive(false);
  a->Get<BoxCollider>()->SetEnabled(true);
  EXPECT_EQ(Hits({0, 0}, {0, 9}), "a");
  board->SetLocalScale(3);
  // The scale applies to place and size: the centre of "a" is at 0.5 + 3 * 1 = 3.5 and half its
  // height is 1.5, so its lower edge is at 2.
  EXPECT_EQ(Physics::CastLine({0, 0}, {0, 9})[0].point, Vec2(0, 2));
  DestroyNow(board);
  EXPECT_EQ(Hits({0, 0}, {0, 9}), "");
}

TEST_F(Casting, CirclesFindWhatTheyTouch) {
  Box("near ", {1, 0}, {1, 1});
  Box("far ", {2, 2}, {1, 1});
  EXPECT_EQ(Around({0, 0}, 0.4), "");
  EXPECT_EQ(Around({0, 0}, 0.6), "near ");
  // The nearest corner of "far" is (1.5, 1.5), about 2.12 away.
  EXPECT_EQ(Around({0, 0}, 2.2), "near far ");
}

TEST_F(Casting, ZonesTellWhatComesAndGoes) {
  Object* pot = Box("pot", {0, 0}, {1, 1});
  TriggerZone& zone = pot->Add<TriggerZone>();
  std::string told;
  zone.entered.Add([&](Collider& other) { told += "+" + other.object->name; });
  zone.left.Add([&](Collider& other) { told += "-" + other.object->name; });
  Object* ball = Box("ball", {0, 3}, {0.2, 0.2});
  // The ball is still outside here, so this frame must tell nothing. Each later move gets a frame
  // of its own, in which the zone notices the change.
  RunFrame(0.04);
  ball->SetPosition({0, 0.3});
  RunFrame(0.04);
  EXPECT_EQ(told, "+ball");
  ball->SetPosition({0, -3});
  RunFrame(0.04);
  EXPECT_EQ(told, "+ball-ball");
}
