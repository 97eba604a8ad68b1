// Up to so many lives come back by themselves.
#pragma once

constexpr int kLifeCap = 5, kLifeCapWithPass = 8;
