#pragma once

#include <memory>

namespace game {
class BattleDefinition;
class BattleSettings;
}  // namespace game

namespace game::Progress {

void Win(const BattleDefinition& battle);
// False for a tutorial battle that isn't the next one, and for a castle that is already conquered.
bool BringsProgress(const BattleDefinition& battle);
std::shared_ptr<BattleSettings> NextLesson();  // null if there is none

}  // namespace game::Progress
