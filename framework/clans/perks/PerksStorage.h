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

// What a clan has learned, and may learn next. Its members' victories bring points, its moderators spend them.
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
    static const std::map<std::int64_t, std::string> TooLate;  // what a player reads when another one was faster

    const std::vector<foundation::PerkData>& PerkCache() const { return perks; }  // all that can be learned
    const foundation::PerkData* FindById(std::int64_t id) const;                  // none: the game has no such perk
    GamePerk ActivePerk(std::int64_t id) const;                                   // level 0: it is not learned yet
    const std::vector<GamePerk>& ActivePerks() const { return activePerks; }

    std::int64_t Perks() const { return points; }                       // points to spend
    std::int64_t MaxPerkLevel(const foundation::PerkData& perk) const;  // that a clan can learn today
    std::int64_t Spheres() const { return spheres; }  // victories on the way to the next point, and how many it takes
    std::int64_t MaxSpheres() const { return maxSpheres > 0 ? maxSpheres : Config.defaultMaxSpheres; }

    bool CanSpendPerk(const foundation::PerkData& perkData, const GamePerk& gamePerk, const Clan& clan) const;
    bool CanSpendAnyPerk(const Clan& clan) const;
    bool IsUserInClan(const Clan& clan) const;  // as a member
    foundation::Operation<> LevelUpPerk(std::int64_t perkId);

    std::int64_t GetResetPointsCount() const;  // that the clan gets back
    foundation::Operation<> ResetPerks();      // for crystals

    void SpheresGain(std::int64_t deltaSpheres);  // he has won so often

    // Whether his score counts for the clan that he is in now.
    bool IsScoreValidated() const { return scoreValidated; }
    void ValidateScore() { SetScoreValidated(true); }
    void InvalidateScore() { SetScoreValidated(false); }
    engine::Event<bool> ScoreValidated;

    engine::Event<> ActivePerksUpdated, OnReset, OnTryLevelUpPerk;
    engine::Event<bool> OnLevelUpPerk;                                  // whether it was learned
    engine::Event<std::int64_t, std::int64_t> OnPerksAndSpheresLoaded;  // points, spheres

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
