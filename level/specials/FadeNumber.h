// The number or sign that a bubble showed before: it turns pale, drifts up and is hidden.
#pragma once

class Object;

void FadeNumber(Object& image);
