#pragma once

#include <array>
#include <optional>

#include "game/data/units/UpgradableParam.h"
#include "game/goods/Purchase.h"
#include "game/quests/QuestType.h"

namespace game {
class InfoUpgrade;
class ModelSpawnMapObject;

// The castle's own level, and its strengths. They rise one by one, as far as that level lets them.
class TownHall {
public:
    struct Strength {
        UpgradableParam param;
        const char* name;
        const char* icon;
        const char* perk;  // that makes it better; none
        QuestType quest;
    };
    static const std::array<Strength, 5> Strengths;

    TownHall();

    // Levels as players see them: the first is 1.
    int TownHallLevel() const;
    bool CheckMaxUpgradeTownhall() const;
    Purchase UpgradeCastle() const;

    int Level(const Strength& strength) const;
    float Value(const Strength& strength) const;
    std::optional<float> NextValue(const Strength& strength) const;  // none at its last level
    Purchase UpgradeParam(const Strength& strength) const;

private:
    std::string CheckShowFirstLockButton() const;
    std::string CheckLockByTownHall(const Strength& strength) const;  // the castle's level holds it

    const ModelSpawnMapObject& castle;
    const InfoUpgrade& upgrade;
};

}  // namespace game
