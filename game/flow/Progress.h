#pragma once

#include <memory>

namespace game {
class BattleSettings;
}

// How far the player has come: first the lessons, then the campaign, castle by castle.
namespace game::Progress {

void Win(const BattleSettings& battle);
std::shared_ptr<BattleSettings> NextBattle();  // the campaign's last castle can be fought again and again

}  // namespace game::Progress
