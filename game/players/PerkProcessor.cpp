#include "game/players/PerkProcessor.h"

#include "game/flow/Saves.h"
#include "game/map/Castle.h"
#include "game/players/Perk.h"
#include "game/units/fight/FightUnit.h"

namespace game {

namespace {

template <ClassUnit classUnit>
bool IsClass(const MapObject& object) {
    const auto* fighter = dynamic_cast<const FightUnit*>(&object);
    return fighter && fighter->classUnit == classUnit;
}

bool IsCastle(const MapObject& object) { return dynamic_cast<const Castle*>(&object); }

}  // namespace

PerkProcessor::PerkProcessor() : perkList(CreatePerkList()) {
    for (const auto& perk : perkList)
        perk->TrySetLevel(Saves::Get().GetInt(std::string(perk->NamePerk()) + "_level"));
}

// Levels travel to other devices in this order.
PerkProcessor::PerkList PerkProcessor::CreatePerkList() {
    using enum ClassUnit;
    return {std::make_shared<AttackPerk>("attack_archer", IsClass<Archer>),
            std::make_shared<AttackPerk>("attack_castle", IsCastle),
            std::make_shared<AttackPerk>("attack_melee", IsClass<Melee>),
            std::make_shared<AttackPerk>("attack_wizard", IsClass<Wizard>),
            std::make_shared<HpPerk>("hp_archer", IsClass<Archer>),
            std::make_shared<HpPerk>("hp_castle", IsCastle),
            std::make_shared<HpPerk>("hp_wizard", IsClass<Wizard>),
            std::make_shared<HpPerk>("hp_melee", IsClass<Melee>),
            std::make_shared<IncreaseValuePerk>("gold_from_enemy")};
}

void PerkProcessor::ProcessPerkByCategory(PerkCategory category, MapObject& object, const PerkList& perks) {
    for (const auto& perk : perks)
        if (perk->GetCategory() == category)
            perk->TryProcess(object);
}

std::int64_t PerkProcessor::ProcessPerkByCategoryAndName(PerkCategory category, std::string_view namePerk,
                                                         std::int64_t value, const PerkList& perks) {
    for (const auto& perk : perks)
        if (perk->GetCategory() == category && perk->NamePerk() == namePerk)
            perk->TryProcess(value);
    return value;
}

}  // namespace game
