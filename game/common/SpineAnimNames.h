#pragma once

#include <string_view>

// The names of animations. Most are followed by a direction: run_2.
namespace game::SpineAnimNames {

constexpr std::string_view Idle = "idle_";
constexpr std::string_view Attack = "attack_";
constexpr std::string_view Death = "death_";
constexpr std::string_view Run = "run_";
constexpr std::string_view Build = "build_";
constexpr std::string_view Mine = "mine_";
constexpr std::string_view Mining = "mining_";
constexpr std::string_view Empty = "empty_";
constexpr std::string_view Field = "field_";
constexpr std::string_view AttackStart = "attack_start";
constexpr std::string_view AttackEnd = "attack_end";
constexpr std::string_view AttackIdle = "attack_idle";

bool GetLoop(std::string_view name);  // whether an animation repeats; needs one of the names above, without a direction

}  // namespace game::SpineAnimNames
