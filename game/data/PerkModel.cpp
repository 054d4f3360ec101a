#include "game/data/PerkModel.h"

#include "engine/base/Archive.h"

namespace game {

void PerkLevel::Describe(engine::Archive& archive) { archive("level", Level)("percent", Percent); }

void PerkModel::Describe(engine::Archive& archive) {
    archive("id", Id)("name_perk", NamePerk)("perk_levels", PerkLevels);
}

}  // namespace game
