// For tests of single components of the interface: a camera, a canvas, and rectangles on it.
#pragma once

#include <gtest/gtest.h>

#include <cmath>

#include "engine/app/TestBench.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

class CanvasTest : public testing::Test {
 protected:
  void SetUp() override {
    camera = Object::Create("Camera")->Add<Camera>();
    canvas = Object::Create("Canvas")->Add<Canvas>().object;
  }
  void TearDown() override { Screen::SetSize(1080, 1920); }

  // A plain picture, on the canvas unless a parent is given.
  UIRect& Box(Vec2 place = {}, Vec2 size = {100, 100}, Object* parent = nullptr) {
    UIRect& rect = Object::Create("Box", parent ? parent : canvas.Get())->Add<Image>().Rectangle();
    rect.SetAnchoredPosition(place);
    rect.SetSize(size);
    return rect;
  }
  // As from a template: its fields are filled before it wakes.
  template <class T, class Fill>
  T& Put(Object* object, const Fill& fill) {
    object->SetActive(false);
    T& component = object->Add<T>();
    fill(component);
    object->SetActive(true);
    return component;
  }
  void Wait(double seconds) { bench.Step(static_cast<int>(std::lround(seconds / kStep)), kStep); }
  // From the middle of a screen of the design's size.
  static Vec2 Pixel(Vec2 place) { return place + Vec2{540, 960}; }

  static constexpr double kStep = 0.01;
  TestBench bench;
  Ref<Camera> camera;
  Ref<Object> canvas;
};
