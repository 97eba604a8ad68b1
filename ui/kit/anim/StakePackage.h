// The wiggle of a lock or a chest that was tapped too early.
#pragma once

#include <functional>

class Object;

// One swing takes `shakeDertaTime`; an even `count` begins to the left. Once `shakeTime` is used up the object stands
// upright again and the action runs. It ends silently with the object.
void StakePackage(Object* shakeObj, float shakeTime = 0.5f, float shakeDertaTime = 0.1f,
                  std::function<void()> action = nullptr, int count = 0);
