#pragma once

#include <string_view>

// The names of states that code refers to.
namespace game::StateNames {

constexpr std::string_view Idle = "idle", AutoAttack = "auto_attack", Return = "return";  // states of neutral creeps
constexpr std::string_view CreepState = "0";                                              // the only state of fighters
constexpr std::string_view CpuIdle = "CpuIdleState";  // the state to which computer opponents return

}  // namespace game::StateNames
