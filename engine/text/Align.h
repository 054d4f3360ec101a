#pragma once

namespace engine {

enum class Align { UpperLeft, Upper, UpperRight, Left, Center, Right, LowerLeft, Lower, LowerRight };

// The share of the free space that lies to the left of the aligned thing, or above it: 0, 0.5 or 1.
constexpr float ShareFromLeft(Align align) { return static_cast<float>(static_cast<int>(align) % 3) / 2; }
constexpr float ShareFromTop(Align align) { return static_cast<float>(static_cast<int>(align) / 3) / 2; }

}  // namespace engine
