/*
 * Decides by exact comparison which animations repeat, so a full name such as "run_2" counts as
 * not looping.
 */
#include "game/common/SpineAnimNames.h"

#include <algorithm>

namespace game::SpineAnimNames {

bool GetLoop(std::string_view name) {
    constexpr std::string_view looping[] = {Idle, Run, Build, Mine, Mining, Field, AttackIdle};
    return std::ranges::find(looping, name) != std::end(looping);
}

}  // namespace game::SpineAnimNames
