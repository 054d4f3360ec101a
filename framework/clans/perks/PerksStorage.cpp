#include "framework/clans/perks/PerksStorage.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/AnalyticsExtension.h"
#include "framework/clans/Answers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/badges/PlayerBadgesStorage.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/Pay.h"
#include "remote/clans/ClanPerks.h"
#include "remote/clans/Clans.h"

namespace framework {

using foundation::Operation;

// refused: for example, the clan has too few points. changedSince: the clan's perks have changed since the player saw
// them.
static constexpr std::int64_t refused = 403, changedSince = 409;
const std::map<std::int64_t, std::string> PerksStorage::TooLate{{refused, "CLANS_PERKS_TOO_LATE"},
                                                                {changedSince, "CLANS_PERKS_TOO_LATE"}};

void PerksStorage::DescribeState(engine::Archive& state) {
    state("inv_tm", invalidateTime);
    if (state.Reading() || !lastScoredToken.empty())
        state("lst_scrd_tkn", lastScoredToken);
    std::int64_t most = MaxSpheres();
    state("actv_prk", activePerks)("prk", points)("mx_prk_lvl", maxPerkLevel)("sphr", spheres)("mxsphr", most);
    maxSpheres = most;
}

void PerksStorage::OnGameConnected() {
    perks = Core.Game().ClanPerks();
    Act();
}

void PerksStorage::OnSecond(std::int64_t now) {
    if (now > invalidateTime && Core.State.Is(ClanRole::Member))
        TryToValidateWithServer();
}

void PerksStorage::SpheresGain(std::int64_t deltaSpheres) {
    if (auto* badges = Core.PlayerBadges(); badges && Core.State.Is(ClanRole::Member))
        badges->PerksBadges.UpdatePerksXpGainProgress(deltaSpheres);
}

void PerksStorage::SetScoreValidated(bool now) {
    if (std::exchange(scoreValidated, now) != now)
        ScoreValidated.Raise(now);
}

void PerksStorage::OnUserInfo(const remote::PlayerMainInfo& info) {
    const std::string now = Core.State.Is(ClanRole::Member) ? Core.State.OwnClan()->Id : std::string();
    if (std::exchange(clanId, now) != now)
        invalidateTime = 0;  // the known points are those of another clan
    UpdateActivePerks(Core.State.Is(ClanRole::Member) ? info.activePerks : std::vector<GamePerk>());
}

void PerksStorage::UpdateActivePerks(std::vector<GamePerk> now) {
    activePerks = std::move(now);
    Act();
    ActivePerksUpdated.Raise();
}

void PerksStorage::Act() const {
    std::vector<int> levels;
    for (const foundation::PerkData& perk : perks)
        levels.push_back(ActivePerk(perk.Id).level);
    Core.Game().SetClanPerks(levels);
}

const foundation::PerkData* PerksStorage::FindById(std::int64_t id) const {
    const auto found = std::ranges::find(perks, id, &foundation::PerkData::Id);
    return found == perks.end() ? nullptr : &*found;
}

GamePerk PerksStorage::ActivePerk(std::int64_t id) const {
    const auto found = std::ranges::find(activePerks, id, &GamePerk::id);
    return found == activePerks.end() ? GamePerk{.id = id} : *found;
}

Operation<> PerksStorage::ValidateWithServer() {
    if (!Core.State.Is(ClanRole::Member))
        co_return Refused;
    const auto answer = co_await Servers::Get().Ask(remote::GetPerksAndSpheres{.playerId = Core.PlayerId()});
    if (!answer.Success())
        co_return answer;
    points = answer.Result().availablePerksCount;
    maxPerkLevel = answer.Result().maxPerkLevel;
    spheres = answer.Result().spheresCount;
    maxSpheres = answer.Result().maxSpheresCount;
    OnPerksAndSpheresLoaded.Raise(points, spheres);
    co_return {};
}

std::int64_t PerksStorage::MaxPerkLevel(const foundation::PerkData& perk) const {
    return std::min<std::int64_t>(maxPerkLevel, perk.LevelDataProvider->TopLevel());
}

bool PerksStorage::CanSpendPerk(const foundation::PerkData& perkData, const GamePerk& gamePerk,
                                const Clan& clan) const {
    const int next = gamePerk.level + 1;
    return Core.State.IsUserClan(clan.Id) && Core.State.Is(ClanRole::Moderator) && next <= MaxPerkLevel(perkData) &&
           perkData.LevelDataProvider->GetLevelUpPrice(next) <= static_cast<double>(points);
}

bool PerksStorage::CanSpendAnyPerk(const Clan& clan) const {
    return std::ranges::any_of(
        perks, [&](const foundation::PerkData& perk) { return CanSpendPerk(perk, ActivePerk(perk.Id), clan); });
}

bool PerksStorage::IsUserInClan(const Clan& clan) const {
    return Core.State.IsUserClan(clan.Id) && Core.State.Is(ClanRole::Member);
}

Operation<remote::LevelUpPerkAnswer> PerksStorage::Learn(std::int64_t perkId) {
    if (!Core.State.Is(ClanRole::Member))
        co_return FailureOf<remote::LevelUpPerkAnswer>(Refused);
    co_return co_await Servers::Get().Ask(
        remote::LevelUpPerk{.playerId = Core.PlayerId(), .perkId = perkId, .seenLevel = ActivePerk(perkId).level});
}

Operation<> PerksStorage::Forget() {
    if (!Core.State.Is(ClanRole::Member))
        co_return Refused;
    const auto answer =
        co_await Servers::Get().Ask(remote::ResetPerks{.playerId = Core.PlayerId(), .seen = activePerks});
    if (answer.Success() && !answer.Result().done)
        co_return {changedSince, "another member has reset the skills already"};
    co_return answer;
}

Operation<> PerksStorage::LevelUpPerk(std::int64_t perkId) {
    const foundation::PerkData* perk = FindById(perkId);
    if (!perk || ActivePerk(perkId).level >= MaxPerkLevel(*perk))
        co_return {-1, ""};
    const auto asked = Learn(perkId);
    OnTryLevelUpPerk.Raise();
    const auto answer = co_await asked;
    if (answer.Success() && Core.State.Is(ClanRole::Member))
        UpdateActivePerks(answer.Result().activePerks);
    if (answer.Success() && Core.State.OwnClan())
        AnalyticsExtension::OnClanPerkUpgraded(ClanCore::Analytics(), Core.State.OwnClan()->Id, perkId);
    OnLevelUpPerk.Raise(answer.Success());
    if (!answer.Success())
        // the perk may have been learned all the same
        Core.Validate();
    co_await TryToValidateWithServer(true);
    co_return answer;
}

std::int64_t PerksStorage::GetResetPointsCount() const {
    std::int64_t count = 0;
    for (const GamePerk& perk : activePerks)
        if (const foundation::PerkData* known = FindById(perk.id))
            count += known->LevelDataProvider->GetTotalPointsToLevel(perk.level);
    return count;
}

// Fails if the clan has learned nothing, or while another reset is running: nobody must pay for that.
Operation<> PerksStorage::ResetPerks() {
    if (GetResetPointsCount() == 0 || std::exchange(forgets, true))
        co_return {-1, ""};
    std::string learned;
    for (const GamePerk& perk : activePerks)
        learned += std::to_string(perk.id) + " " + std::to_string(perk.level) + "\n";
    const auto answer = co_await Pay({.price = Config.perksResetCost,
                                      .place = PlaceOfSpendResources::PerksReset,
                                      .what = clanId + "\n" + learned,
                                      .isAskedFor = false},
                                     [this] { return Forget(); });
    forgets = false;
    if (!answer.Success()) {
        Tell({"ResetPerks", "CLANS_PERKS_RESET_ERROR", TooLate}, answer);
        co_return answer;
    }
    UpdateActivePerks({});
    co_await TryToValidateWithServer(true);
    OnReset.Raise();
    co_return answer;
}

}  // namespace framework
