#include "game/ui/meta/houses/PerkBonus.h"

#include "game/data/PerkModel.h"
#include "game/players/PerkProcessor.h"

namespace game {

float WithPerk(float value, const char* namePerk) {
    const IPerk* perk = namePerk ? PerkProcessor::Get().GetPerkByName(namePerk) : nullptr;
    if (!perk || perk->GetLevel() == 0)
        return value;
    return value * static_cast<float>(1 + perk->GetPerkModel().PerkLevels.at(perk->GetLevel() - 1).Percent);
}

}  // namespace game
