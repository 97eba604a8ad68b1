#include "engine/draw/Drawing.h"

void Drawing::StepVisibility() {}
void Drawing::StepPicture() {}
