#pragma once

#include <memory>
#include <string_view>

#include "game/players/PerkProcessor.h"

namespace game {
class PerkModel;

class Perk : public IPerk {
public:
    Perk(std::string_view namePerk, std::string_view localeKey);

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

class IncreaseValuePerk : public Perk {
public:
    using Perk::Perk;
    PerkCategory GetCategory() const override { return PerkCategory::EndGame; }
    bool TryProcess(std::int64_t& value) const override;
};

// Nobody can buy GoldForWinPerk and ExpForWinPerk yet, because CreatePerkList leaves them out.
class GoldForWinPerk : public IncreaseValuePerk {
public:
    GoldForWinPerk() : IncreaseValuePerk("inc_gold_win", "PERK_HP_GOLD_FOR_WIN") {}
};

class ExpForWinPerk : public IncreaseValuePerk {
public:
    ExpForWinPerk() : IncreaseValuePerk("inc_exp_win", "PERK_HP_EXP_FOR_WIN") {}
};

}  // namespace game
