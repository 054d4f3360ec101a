#pragma once

#include <memory>
#include <string_view>

#include "game/players/PerkProcessor.h"

namespace game {
class PerkModel;

// A perk whose levels come from the configuration. Subclasses decide what it improves.
class Perk : public IPerk {
public:
    Perk(std::string_view namePerk, std::string_view localeKey);  // throws if the configuration has no such perk

    std::string_view NamePerk() const override { return namePerk; }
    int GetLevel() const override { return levelPerk; }
    bool TrySetLevel(int level) override;
    bool IsMaxUpgrade() const override;
    std::string_view GetLocaleKey() const override { return localeKey; }
    const PerkModel& GetPerkModel() const override { return *perkModel; }

protected:
    double Percent() const;  // the bonus as a share: 0.1 is a tenth more; 0 before the perk is bought

private:
    std::string_view namePerk, localeKey;
    std::shared_ptr<const PerkModel> perkModel;
    int levelPerk = 0;
};

// Improves map objects as soon as they have their values.
class SpawnPerk : public Perk {
public:
    using Fits = bool(const MapObject& object);

    SpawnPerk(std::string_view namePerk, std::string_view localeKey, Fits& fits)
        : Perk(namePerk, localeKey), fits(fits) {}
    PerkCategory GetCategory() const override { return PerkCategory::Spawn; }
    bool TryProcess(MapObject& object) const override;

protected:
    virtual void InvokeProcess(MapObject& object) const = 0;

private:
    Fits& fits;
};

class AttackPerk : public SpawnPerk {
    using SpawnPerk::SpawnPerk;
    void InvokeProcess(MapObject& object) const override;
};

class HpPerk : public SpawnPerk {
    using SpawnPerk::SpawnPerk;
    void InvokeProcess(MapObject& object) const override;
};

// Increases a reward.
class IncreaseValuePerk : public Perk {
public:
    using Perk::Perk;
    PerkCategory GetCategory() const override { return PerkCategory::EndGame; }
    bool TryProcess(std::int64_t& value) const override;
};

// Increase the reward for a victory. Nobody can buy these two yet: they are not in the players' lists.
class GoldForWinPerk : public IncreaseValuePerk {
public:
    GoldForWinPerk() : IncreaseValuePerk("inc_gold_win", "PERK_HP_GOLD_FOR_WIN") {}
};

class ExpForWinPerk : public IncreaseValuePerk {
public:
    ExpForWinPerk() : IncreaseValuePerk("inc_exp_win", "PERK_HP_EXP_FOR_WIN") {}
};

}  // namespace game
