/*
 * Copies a reward's finished texts into the inherited fields before UpdateInfo displays them.
 */
#include "game/ui/meta/store/RewardTile.h"

namespace game {

void RewardTile::Show(const RewardBlock::RewardData& reward) {
    Name = reward.name;
    Count = reward.count;
    NewUnit = reward.newUnit;
    SetIcon(reward.icon);
    HideButton(true);
    UpdateInfo();
}

}  // namespace game
