#include "game/ui/meta/houses/cards/CaserneMenu.h"

#include "engine/objects/Object.h"
#include "game/data/units/UpgradableParam.h"
#include "game/ui/meta/houses/PerkBonus.h"
#include "game/ui/meta/houses/cards/CaserneCardList.h"
#include "game/ui/meta/houses/cards/HouseMenuInfo.h"

namespace game {

void CaserneMenu::OnStart() {
    UpgradeHouseMenuImpl::OnStart();
    if (squad != TypeSelectedIcon::None)
        cardList->Owner()->Get<CaserneCardList>()->SelectCategory(squad);
}

void CaserneMenu::InitParamItems() {
    using enum UpgradableParam;
    infoBlock->AddParamItem("CASERNE_PARAM_1", Price, "sprites/icons/tag", false);
    infoBlock->AddParamItem("CASERNE_PARAM_5", CountUnits, "sprites/icons/squad", true);
    infoBlock->AddParamItem("CASERNE_PARAM_4", FireTime, "sprites/icons/fast", false);
    infoBlock->AddParamItem("CASERNE_PARAM_2", Attack, "sprites/icons/sword", true);
    infoBlock->AddParamItem("CASERNE_PARAM_3", HP, "sprites/icons/heart", true);
}

float CaserneMenu::PerkValue(UpgradableParam key, float value) const {
    const bool isAttack = key == UpgradableParam::Attack;
    const auto* unit = dynamic_cast<const InfoUnit*>(selectUnit);
    if (!unit || (!isAttack && key != UpgradableParam::HP))
        return 0;
    switch (unit->typeSelectedIcon) {
        case TypeSelectedIcon::SquadFight:
            return value * CalcValuePerk(isAttack ? "attack_melee" : "hp_melee");
        case TypeSelectedIcon::SquadArrow:
            return value * CalcValuePerk(isAttack ? "attack_archer" : "hp_archer");
        case TypeSelectedIcon::SquadWizard:
            return value * CalcValuePerk(isAttack ? "attack_wizard" : "hp_wizard");
        case TypeSelectedIcon::None:
            return 0;
    }
    return 0;
}

}  // namespace game
