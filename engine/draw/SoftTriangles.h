// Draws turned, mirrored and bent pictures smoothly without a graphics chip. SDL's own triangles take the nearest
// pixel, which is jagged; these mix the four nearest into a scratch picture, which SDL then copies upright.
#pragma once

#include <SDL2/SDL.h>

#include <span>

// To the device's present target, within its clip, blended as the texture says. The texture must be a streaming one of
// several pixels each way.
void DrawSoftTriangles(SDL_Texture* texture, const SDL_Vertex* vertices, std::span<const int> indices);

// The same for a net of triangles that don't overlap, in one go.
void DrawSoftNet(SDL_Texture* texture, const SDL_Vertex* vertices, std::span<const int> indices);
