#pragma once

namespace engine {

enum class Align { UpperLeft, Upper, UpperRight, Left, Center, Right, LowerLeft, Lower, LowerRight };

// How much of the free room lies to the left of what is aligned, and above it: nothing, half, or all.
constexpr float ShareFromLeft(Align align) { return static_cast<float>(static_cast<int>(align) % 3) / 2; }
constexpr float ShareFromTop(Align align) { return static_cast<float>(static_cast<int>(align) / 3) / 2; }

}  // namespace engine
