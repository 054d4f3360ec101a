#include "game/ui/meta/houses/PerkBonus.h"

#include "game/data/PerkModel.h"
#include "game/players/PerkProcessor.h"

namespace game {

float CalcValuePerk(const char* namePerk) {
    const IPerk* perk = namePerk ? PerkProcessor::Get().GetPerkByName(namePerk) : nullptr;
    if (!perk || perk->GetLevel() == 0)
        return 0;
    return static_cast<float>(perk->GetPerkModel().PerkLevels.at(perk->GetLevel() - 1).Percent);
}

}  // namespace game
