#pragma once

#include <memory>

namespace game {
class BattleDefinition;
class BattleSettings;
}  // namespace game

// The player's progress: first the tutorial, then the campaign.
namespace game::Progress {

void Win(const BattleDefinition& battle);  // notes that the player has won this battle
// True if a victory in this battle would bring the player further. False for a tutorial battle that isn't the next one,
// and for a castle that is already conquered.
bool BringsProgress(const BattleDefinition& battle);
std::shared_ptr<BattleSettings> NextLesson();  // the next tutorial battle; null if all are won

}  // namespace game::Progress
