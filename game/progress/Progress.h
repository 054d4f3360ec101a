#pragma once

#include <memory>

namespace game {
class BattleDefinition;
class BattleSettings;
}  // namespace game

// How far the player has come: first the lessons, then the campaign.
namespace game::Progress {

void Win(const BattleDefinition& battle);
bool HasWon(const BattleDefinition& battle);   // a lesson, or a castle of the campaign
std::shared_ptr<BattleSettings> NextLesson();  // none: he knows all

}  // namespace game::Progress
