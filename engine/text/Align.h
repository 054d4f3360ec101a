#pragma once

namespace engine {

enum class Align { UpperLeft, Upper, UpperRight, Left, Center, Right, LowerLeft, Lower, LowerRight };

}  // namespace engine
