#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "game/common/Singleton.h"

namespace game {
class MapObject;
class PerkModel;

// Spawn: applies to objects as they get their values. EndGame: raises an amount, such as the gold for a victory.
enum class PerkCategory { Spawn, EndGame };

// A lasting bonus that the player buys between battles, or that his clan learns.
class IPerk {
public:
    virtual ~IPerk() = default;
    virtual PerkCategory GetCategory() const = 0;
    virtual std::string_view NamePerk() const = 0;
    virtual int GetLevel() const = 0;
    virtual bool TrySetLevel(int level) = 0;
    bool TryUpgradePerk() { return TrySetLevel(GetLevel() + 1); }
    virtual bool IsMaxUpgrade() const = 0;
    virtual std::string_view GetLocaleKey() const = 0;
    virtual const PerkModel& GetPerkModel() const = 0;
    virtual bool TryProcess(MapObject& object) const { return false; }
    virtual bool TryProcess(std::int64_t& value) const { return false; }
};

class PerkProcessor : public Singleton<PerkProcessor> {
public:
    using Perks = std::vector<std::shared_ptr<IPerk>>;

    PerkProcessor();

    static Perks CreatePerkList();  // the perks that players can buy, at level 0 and in the same order on all devices
    const Perks& PerkList() const { return perkList; }
    IPerk* GetPerkByName(std::string_view namePerk) const;
    // The perks of the player's clan. They don't strengthen units or castles in battles between two devices, so that
    // nobody wins because of a clan.
    const Perks& ClanPerks() const { return clanPerks; }
    // The levels are in the order of ClanPerks(). Perks for which there is no level no longer apply.
    void SetClanPerks(std::span<const int> levels);
    static void SavePerk(const IPerk& perk);  // must be called after a perk was upgraded

    static void ProcessPerkByCategory(PerkCategory category, MapObject& object, const Perks& perks);
    static std::int64_t ProcessPerkByCategoryAndName(PerkCategory category, std::string_view namePerk,
                                                     std::int64_t value, const Perks& perks);

private:
    Perks perkList, clanPerks;
};

}  // namespace game
