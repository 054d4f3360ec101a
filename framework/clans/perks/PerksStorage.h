#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "foundation/PerkData.h"
#include "framework/clans/Clan.h"
#include "framework/clans/ClanModule.h"
#include "framework/clans/data/ClanParams.h"

namespace remote {
struct LevelUpPerkAnswer;
}

namespace framework {

// The cups that a clan's members win bring it points, and moderators spend these on perks.
class PerksStorage : public ClanModule {
public:
    PerksStorage(ClanCore& core, const PerksStorageConfig& config)
        : ClanModule(core, config.validateInterval), Config(config) {}

    std::string SaveKey() const override { return "prksstrg"; }
    void DescribeState(engine::Archive& state) override;
    void OnGameConnected() override;
    void OnSecond(std::int64_t now) override;
    void OnUserInfo(const remote::PlayerMainInfo& info) override;

    const PerksStorageConfig Config;
    static const std::map<std::int64_t, std::string> TooLate;  // error messages if another moderator has acted first

    const std::vector<foundation::PerkData>& PerkCache() const { return perks; }  // all perks of the game
    const foundation::PerkData* FindById(std::int64_t id) const;
    GamePerk ActivePerk(std::int64_t id) const;  // level 0 if the clan hasn't learned it yet
    const std::vector<GamePerk>& ActivePerks() const { return activePerks; }

    std::int64_t Perks() const { return points; }  // points that the clan can spend
    // the highest level that clans can learn at present
    std::int64_t MaxPerkLevel(const foundation::PerkData& perk) const;
    // A sphere stands for the cups of about one victory. Spheres: how many the members have won since the clan's last
    // point. MaxSpheres: how many it needs for the next point.
    std::int64_t Spheres() const { return spheres; }
    std::int64_t MaxSpheres() const { return maxSpheres > 0 ? maxSpheres : Config.defaultMaxSpheres; }

    bool CanSpendPerk(const foundation::PerkData& perkData, const GamePerk& gamePerk, const Clan& clan) const;
    bool CanSpendAnyPerk(const Clan& clan) const;
    bool IsUserInClan(const Clan& clan) const;  // true for members only, not for players who ask to join
    foundation::Operation<> LevelUpPerk(std::int64_t perkId);

    std::int64_t GetResetPointsCount() const;  // the points that the clan would get back by a reset
    foundation::Operation<> ResetPerks();      // makes the clan forget its perks; the player pays crystals for it

    void SpheresGain(std::int64_t deltaSpheres);  // counts the player's new victories for his badge

    // False until the game first reports the player's score, and again after he joins a clan.
    bool IsScoreValidated() const { return scoreValidated; }
    void ValidateScore() { SetScoreValidated(true); }
    void InvalidateScore() { SetScoreValidated(false); }
    engine::Event<bool> ScoreValidated;

    engine::Event<> ActivePerksUpdated, OnReset, OnTryLevelUpPerk;
    engine::Event<bool> OnLevelUpPerk;  // true if the perk was learned
    // the clan's points and spheres
    engine::Event<std::int64_t, std::int64_t> OnPerksAndSpheresLoaded;

private:
    foundation::Operation<> ValidateWithServer() override;
    foundation::Operation<remote::LevelUpPerkAnswer> Learn(std::int64_t perkId);
    foundation::Operation<> Forget();
    void UpdateActivePerks(std::vector<GamePerk> now);
    void SetScoreValidated(bool now);
    void Act() const;

    std::vector<foundation::PerkData> perks;
    std::vector<GamePerk> activePerks;
    std::string clanId, lastScoredToken;
    bool scoreValidated = false, forgets = false;
    std::int64_t points = 0, maxPerkLevel = 0, spheres = 0, maxSpheres = 0;
};

}  // namespace framework
