#pragma once

#include <memory>

namespace game {
class BattleDefinition;
class BattleSettings;
}  // namespace game

// How far the player has come: first the lessons, then the campaign.
namespace game::Progress {

void Win(const BattleDefinition& battle);
bool CanWin(const BattleDefinition& battle);   // false: another lesson is next, or the castle has fallen already
std::shared_ptr<BattleSettings> NextLesson();  // none: he knows all

}  // namespace game::Progress
