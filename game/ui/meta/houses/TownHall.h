#pragma once

#include <array>
#include <optional>

#include "game/data/units/UpgradableParam.h"
#include "game/goods/Purchase.h"
#include "game/quests/QuestType.h"

namespace game {
class InfoUpgrade;
class ModelSpawnMapObject;

// The castle's level, and its strengths. Each strength is upgraded separately, up to the limit that the castle's level
// sets.
class TownHall {
public:
    struct Strength {
        UpgradableParam param;
        const char* name;
        const char* icon;
        const char* perk;  // the perk that improves this strength; null if there is none
        QuestType quest;
    };
    static const std::array<Strength, 5> Strengths;

    TownHall();

    // The level as players see it: the first is 1.
    int TownHallLevel() const;
    bool CheckMaxUpgradeTownhall() const;
    Purchase UpgradeCastle() const;

    int Level(const Strength& strength) const;
    float Value(const Strength& strength) const;
    std::optional<float> NextValue(const Strength& strength) const;
    Purchase UpgradeParam(const Strength& strength) const;

private:
    std::string CheckShowFirstLockButton() const;
    // Returns a text with the castle's level that the next upgrade needs. Empty if the castle has that level.
    std::string CheckLockByTownHall(const Strength& strength) const;

    const ModelSpawnMapObject& castle;
    const InfoUpgrade& upgrade;
};

}  // namespace game
