// Draws a sprite into a raster: its SVG in the raster's size, in bands, by background threads.
#pragma once

#include <cstdint>
#include <memory>

#include "engine/draw/PictureStore.h"

// As large as the sprite is at so many pixels a unit, with nothing drawn yet.
std::shared_ptr<Raster> MakeRaster(const SpritePixels& sprite, double scale, Look look);

// Those that are awaited go before all others.
void DrawRaster(const std::shared_ptr<SpritePixels>& sprite, const std::shared_ptr<Raster>& raster, bool isAwaited);

// A pixel of four bytes (red, green, blue, alpha) as the device has it.
uint32_t DevicePixel(const uint8_t* rgba, Look look);
