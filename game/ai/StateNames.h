#pragma once

#include <string_view>

// States that code names.
namespace game::StateNames {

constexpr std::string_view Idle = "idle", AutoAttack = "auto_attack", Return = "return";  // of the map's creeps
constexpr std::string_view CreepState = "0";                                              // the only one of fighters
constexpr std::string_view CpuIdle = "CpuIdleState";                                      // of computer opponents

}  // namespace game::StateNames
