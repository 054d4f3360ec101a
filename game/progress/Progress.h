#pragma once

#include <memory>

namespace game {
class BattleDefinition;
class BattleSettings;
}  // namespace game

// The player's progress: first the tutorial, then the campaign.
namespace game::Progress {

void Win(const BattleDefinition& battle);
// False if another tutorial battle is next, or if the castle is already conquered.
bool CanWin(const BattleDefinition& battle);
std::shared_ptr<BattleSettings> NextLesson();  // the next tutorial battle; null if all are won

}  // namespace game::Progress
