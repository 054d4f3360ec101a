/*
 * Fills a tile from one RewardData, with its help text as a hint.
 */
#include "game/ui/meta/store/rewards/RewardTile.h"

#include "game/ui/kit/Hint.h"

namespace game {

void RewardTile::Show(const RewardData& reward) {
    Name = reward.name;
    Count = reward.count;
    NewUnit = reward.newUnit;
    SetIcon(reward.icon);
    // Cleared first, so that a reward without help doesn't keep the previous one's.
    Help = {};
    // The text is copied and the tile checked, since the click comes later.
    if (!reward.help.empty())
        Help = [self = engine::Ref(this), text = reward.help] {
            if (self)
                ShowHint(*self->Owner(), text);
        };
    HideButton(true);
    UpdateInfo();
}

}  // namespace game
