// Outlines of texts on coloured buttons.
#pragma once

#include "engine/objects/Object.h"
#include "engine/text/TextEffect.h"

class ColorUtil {
 public:
  static constexpr Color blueTextOutline{0, 0.38431373f, 0.7490196f, 1};
  static constexpr Color orangeTextOutline{0.7882353f, 0.22745098f, 0.15686275f, 1};
  static constexpr Color greenTextOutline{0.050980393f, 0.5058824f, 0.105882354f, 1};
  static constexpr Color grayTextOutline{0.5f, 0.5f, 0.5f, 1};

  // Nothing in the game calls these.

  // Adds an effect before those that the text has, so that they go around it too.
  template <class T>
  static T& InsertMeshComponent(Object& object) {
    std::vector<TextEffect*> present = object.GetAll<TextEffect>();
    T& first = object.Add<T>();
    for (TextEffect* old : present) {
      Component& copy = object.Add(old->Type());
      FieldList from, to;
      old->VisitFields(from);
      copy.VisitFields(to);
      CopyFields(to, from);
      copy.SetEnabled(old->Enabled());
      DestroyNow(old);
    }
    return first;
  }
};
