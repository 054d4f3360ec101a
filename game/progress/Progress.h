#pragma once

#include <memory>

namespace game {
class BattleSettings;
}

// How far the player has come: first the lessons, then the campaign.
namespace game::Progress {

void Win(const BattleSettings& battle);
std::shared_ptr<BattleSettings> NextLesson();  // none: he knows all

}  // namespace game::Progress
