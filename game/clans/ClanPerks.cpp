/*
 * Builds the list of clan perks from the perks that PerkProcessor holds. Each entry gets a Levels
 * for its numbers, a Words for its text and the same icon template. Both providers keep what they
 * need themselves, so the list stays usable after All returns.
 */
#include "game/clans/ClanPerks.h"

#include <cmath>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "engine/translations/TextTable.h"
#include "game/data/PerkModel.h"
#include "game/players/PerkProcessor.h"

namespace game::ClanPerks {

namespace {

class Levels : public foundation::IClanPerkLevelDataProvider {
public:
    explicit Levels(std::shared_ptr<const IPerk> perk) : perk(std::move(perk)) {}

    int TopLevel() const override { return static_cast<int>(perk->GetPerkModel().PerkLevels.size()); }
    double GetLevelUpPrice(int targetLevel) const override { return targetLevel; }
    // The sum of the prices of all levels up to this one: for level 4 it is 1 + 2 + 3 + 4 = 4 * 5
    // / 2 = 10.
    std::int64_t GetTotalPointsToLevel(int targetLevel) const override { return targetLevel * (targetLevel + 1) / 2; }
    // Levels count from 1 and the vector from 0. Percent is a fraction: 0.15 becomes "+15%". A
    // level outside the list, such as 0, gives "+0%".
    std::string GetLevelBonus(int level) const override {
        const std::vector<PerkLevel>& levels = perk->GetPerkModel().PerkLevels;
        const bool isLevel = level > 0 && level <= static_cast<int>(levels.size());
        const double percent = isLevel ? 100 * levels[level - 1].Percent : 0;
        return "+" + std::to_string(std::lround(percent)) + "%";
    }

private:
    std::shared_ptr<const IPerk> perk;
};

class Words : public foundation::IClanPerkDescriptionProvider {
public:
    explicit Words(std::string key) : key(std::move(key)) {}
    std::string Description() const override { return engine::TextTable::Get().Find(key); }

private:
    std::string key;
};

}  // namespace

std::vector<foundation::PerkData> All() {
    const auto icon = engine::Assets::Get().LoadNow<engine::Template>("templates/screens/clans/PerkIcon");
    std::vector<foundation::PerkData> all;
    for (const std::shared_ptr<IPerk>& perk : PerkProcessor::Get().ClanPerks())
        all.push_back({.Id = static_cast<std::int64_t>(all.size()),
                       .LevelDataProvider = std::make_shared<Levels>(perk),
                       .DescriptionProvider = std::make_shared<Words>(std::string(perk->GetLocaleKey())),
                       .IconPrefab = icon});
    return all;
}

}  // namespace game::ClanPerks
