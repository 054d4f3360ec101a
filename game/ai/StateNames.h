#pragma once

#include <string_view>

namespace game::StateNames {

constexpr std::string_view Idle = "idle", AutoAttack = "auto_attack", Return = "return";  // states of neutral creeps
constexpr std::string_view CreepState = "0";  // the only state of all other fighters
constexpr std::string_view CpuIdle = "CpuIdleState";

}  // namespace game::StateNames
