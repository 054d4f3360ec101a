/*
 * Keeps the player's badges: their progress and levels, the one he wears, and the reports that the
 * clans' service hasn't accepted. OnGameConnected loads the badge kinds and the player's list, and
 * the checks do nothing before it has run. Progress enters through UpdateBadgeProgress and
 * purchases through BuyBadge; both raise levels, use Announce for the alert and the report, and
 * end in Changed, which passes the list to the game. OnSecond drives the repeated work: the
 * subscription check, lost reports and badges that grow by themselves.
 */
#include "framework/clans/badges/PlayerBadgesStorage.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/translations/TextTable.h"
#include "foundation/Logger.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/Answers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanErrorCodes.h"
#include "framework/clans/badges/NewPlayerBadgeAlert.h"
#include "framework/clans/data/BadgesConfig.h"
#include "framework/core/GameErrorCodes.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "remote/clans/ClanChat.h"
#include "remote/clans/Clans.h"

namespace framework {

using foundation::AsyncResult;
using foundation::Operation;

PlayerBadgesStorage::PlayerBadgesStorage(ClanCore& core, const BadgeParams& params)
    : ClanModule(core), params(params), periodicCheckBlocked(params.StartWithBlockedPeriodicCheck) {}

PlayerBadgesStorage::~PlayerBadgesStorage() = default;

void PlayerBadgesStorage::DescribeState(engine::Archive& state) {
    state("frst_lnch_prcssd", firstLaunchProcessed);
    // An empty list isn't written, but reading has to ask for it in any case. IsOnItsWay isn't
    // part of the saved data, so a report left over from the last run counts as unsent.
    if (state.Reading() || !notAppliedPlayerBadges.empty())
        state("badges_list", notAppliedPlayerBadges);
}

void PlayerBadgesStorage::OnGameConnected() {
    const IGameAdapter& game = Core.Game();
    const ClanModulesConfig& has = Core.Configuration->modulesConfig;
    const UserBadgePackConfig& pack = *Core.Configuration->playerBadgesConfig;
    activeBadge = game.ActiveBadge();
    badgeList = game.UnlockedBadges();
    if (const auto own = game.PlayerBadgesConfig())
        AddGameBadges(own->badgesConfig);
    AddGameBadges(pack.playerBadgesConfig.badgesConfig);
    AddGameBadges(pack.buyAbleBadgesConfig.badgesConfig);
    // Badges of a module that is switched off aren't added from the pack; progress for an id
    // without a kind is dropped in UpdateBadgeProgress.
    if (has.warehouseModuleEnable)
        AddGameBadges(pack.warehouseBadgesConfig.badgesConfig);
    if (has.eventsModuleEnable)
        AddGameBadges(pack.eventsBadgesConfig.badgesConfig);
    if (has.perksModuleEnable)
        AddGameBadges(pack.perksBadgesConfig.badgesConfig);
    LoadLevelDataFromConfig(params);
    for (const auto& [id, badge] : badgeList)
        FindGameBadgeById(id);  // creates the player's badges for seasons that have no pictures of their own
    // Has to be set before CheckBadges below, which returns at once while it is false.
    gameConnected = true;
    if (auto* arena = QNGC::Feature<PVPArenaFeature>())
        arena->Badges = &PVPArenaBadges;
    // Codes may arrive from here on. They need the badge kinds, and progress given before the list
    // was loaded would have been overwritten by it.
    codes.Subscribe();
    CheckBadges();
    OnBadgesInitialized.Raise();
}

const PlayerBadge* PlayerBadgesStorage::FindBadgeById(const std::string& id) const {
    const auto found = badgeList.find(id);
    return found == badgeList.end() ? nullptr : &found->second;
}

bool PlayerBadgesStorage::CanBeEarned(const CoreBadge& badge) const {
    // While the season is unknown, OfThisSeason is empty, so no season badge can be earned. Badges
    // without the season prefix always can.
    return !badge.Id().starts_with(PVPArenaBadges::SeasonBadgeTemplate) || badge.Id() == PVPArenaBadges.OfThisSeason();
}

void PlayerBadgesStorage::Changed() {
    Core.Game().SetUnlockedBadges(badgeList);
    OnBadgesUpdate.Raise();
}

void PlayerBadgesStorage::UpdateBadgeProgress(const std::string& id, double progress, bool isDeltaProgress) {
    const CoreBadge* kind = FindGameBadgeById(id);
    if (!kind)
        return;
    // Creates the entry if the player has none. The kind is checked first so that unknown ids
    // don't get into the list.
    PlayerBadge& badge = badgeList[id];
    const double next = isDeltaProgress ? badge.CurrentProgressValue + progress : progress;
    // At the highest level progress no longer counts. Setting an unchanged value is common in the
    // repeated checks and must not save the list or raise events.
    if (badge.Level >= kind->MaxLevel() || (!isDeltaProgress && next == badge.CurrentProgressValue))
        return;
    badge.CurrentProgressValue = next;
    const int before = badge.Level;
    // One call can pass several levels. If the upgrade values are 1, 10 and 50, progress 12 lifts
    // level 0 to 2 and stops at 50; the player then gets one alert, for level 2. The loop only
    // goes up, so lower progress leaves the level alone.
    while (badge.Level < kind->MaxLevel() && kind->GetUpgradeValue(badge.Level) <= next)
        ++badge.Level;
    if (badge.Level > before) {
        badge.Type = static_cast<int>(BadgeType::Achievable);
        const auto* server = QNGC::Feature<GameServerFeature>();
        // Before the game server has registered the player, a new level is stored without an alert
        // or a report.
        if (server && server->PlayerCore.Registered())
            Announce(id, badge);
    }
    Changed();
}

// Needs an id whose kind is known, which both callers have made sure of. Outside a clan, or for a
// kind without synchronization, the player gets the alert but no report is sent.
void PlayerBadgesStorage::Announce(const std::string& id, const PlayerBadge& badge) {
    if (FindGameBadgeById(id)->HasSynchronization() && Core.State.IsUserInClan())
        SendBadge(id, badge.Level);
    QNGC::Feature<AlertsFeature>()->AddAlert(
        std::make_shared<NewPlayerBadgeAlert>(id, badge.Level, BadgeOffsetType::CurrentIcon, true));
}

// Reports the badge's new level to the clans' service. A report that was lost is sent again, also after a restart.
Operation<> PlayerBadgesStorage::SendBadge(std::string id, int level) {
    // Looks reports up by id and level, so levels 1 and 2 of the same badge are two separate
    // reports.
    const auto find = [&] {
        return std::ranges::find_if(notAppliedPlayerBadges, [&](const NotAppliedPlayerBadge& report) {
            return report.Id == id && report.Level == level;
        });
    };
    auto report = find();
    if (report == notAppliedPlayerBadges.end())
        report = notAppliedPlayerBadges.insert(report, {.Id = id, .Level = level});
    // Marks the report and gives up if it was marked already, so that CheckBadges doesn't send it
    // a second time while an answer is pending.
    if (std::exchange(report->IsOnItsWay, true))
        co_return {-1, ""};
    const AsyncResult<> answer = Agreed(co_await Servers::Get().Ask(
        remote::SendBadge{.playerId = Core.PlayerId(), .badgeId = id, .badgeLevel = level}));
    if (!answer.Success())
        foundation::Logger::Warning("ClanCore", "SendBadge Error: [" + std::to_string(answer.ErrorCodeOrDefault()) +
                                                    "] " + answer.ErrorMessage());
    // The list may have grown or shrunk during the wait, which makes the old iterator invalid, so
    // the report is looked up again.
    report = find();
    if (report == notAppliedPlayerBadges.end())
        co_return answer;
    report->IsOnItsWay = false;
    // If the player is in no clan, the report is dropped as well. After other errors it stays in
    // the list, and CheckBadges sends it again.
    if (answer.Success() || answer.ErrorCode() == ClanErrorCodes::UserNotInClanErrorCode)
        notAppliedPlayerBadges.erase(report);
    co_return answer;
}

void PlayerBadgesStorage::ResetBadge(const std::string& id) {
    if (!FindGameBadgeById(id) || !badgeList.contains(id))
        return;
    // Taken off before it is erased, so that the player doesn't go on wearing a badge he has lost.
    if (activeBadge && activeBadge->Id == id)
        SetActiveBadge({}, 0);
    badgeList.erase(id);
    Changed();
}

Operation<> PlayerBadgesStorage::BuyBadge(std::string id) {
    const CoreBadge* kind = FindGameBadgeById(id);
    const PlayerBadge* badge = FindBadgeById(id);
    if (id.empty())
        co_return {1, "Badge id is null!"};
    if (!kind)
        co_return {3, "Game badge was not found!"};
    if (badge && badge->Level >= kind->MaxLevel())
        co_return {4, "Badge have maximum level!"};
    // The price belongs to the step from this level. RaiseLevel compares it with the level after
    // payment, so a price for going from 1 to 2 can't buy the step from 2 to 3.
    const int level = badge ? badge->Level : 0;
    const std::optional<int> price = kind->GetPrice(level);
    if (!price)
        co_return {5, "Price is null!"};
    const AsyncResult<> bought = co_await Core.PayFor({.price = static_cast<double>(*price),
                                                       .place = PlaceOfSpendResources::BuyPlayerBadge,
                                                       .whatFor = engine::TextTable::Get().Find("A_NEW_BADGE"),
                                                       .isByGame = true},
                                                      [this, id, level] { return RaiseLevel(id, level); });
    // Cancelling shows no warning, but the caller still receives the error code.
    if (!bought.Success() && bought.ErrorCode() != GameErrorCodes::PurchaseCanceled)
        ShowToast(NotificationType::Warning, "CLANS_PLAYER_BADGES_BUY_ERROR");
    co_return bought;
}

Operation<> PlayerBadgesStorage::RaiseLevel(std::string id, int before) {
    // For a first purchase this creates the entry, whose level has to match the 0 that BuyBadge
    // assumed for a missing badge.
    PlayerBadge& badge = badgeList[id];
    if (badge.Level != before)
        co_return {-1, ""};  // the badge has reached its next level while the player was paying
    // The progress value stays as it was. Bought and earned levels share one counter, so
    // UpdateBadgeProgress goes on from the new level.
    ++badge.Level;
    badge.Type = static_cast<int>(BadgeType::Purchasable);
    Announce(id, badge);
    Changed();
    co_return {};
}

bool PlayerBadgesStorage::CanSetActiveBadge() const {
    return PlayerProfileCache::Get().LocalPlayer().HasSubscription();
}

void PlayerBadgesStorage::SetActiveBadge(const std::string& id, int level) {
    // Taking a badge off needs no subscription; otherwise CheckSubscription couldn't remove it
    // once the subscription has ended.
    if (!id.empty() && !CanSetActiveBadge())
        return;
    activeBadge = id.empty() ? std::nullopt : std::optional(ActiveBadge{id, level});
    // The game is given a default ActiveBadge when none is worn.
    Core.Game().SetActiveBadge(activeBadge.value_or(ActiveBadge()));
    OnBadgesUpdate.Raise();
}

void PlayerBadgesStorage::CheckBadges() {
    if (periodicCheckBlocked || !gameConnected)
        return;
    // Walks over a copy, because SendBadge erases accepted reports from the list itself.
    if (Core.State.IsUserInClan())
        for (const NotAppliedPlayerBadge& report : std::vector(notAppliedPlayerBadges))
            SendBadge(report.Id, report.Level);
    CoreBadges.CheckProgress();
    // The flag is set before the call and saved in DescribeState, since the spheres are added to
    // the progress and must be counted once.
    if (!std::exchange(firstLaunchProcessed, true))
        PerksBadges.ProcessFirstLaunch();
}

void PlayerBadgesStorage::UnblockPeriodicCheck() {
    periodicCheckBlocked = false;
    // Checks at once instead of waiting for the next turn in OnSecond.
    CheckBadges();
}

void PlayerBadgesStorage::ActivateSubscriptionCheck() {
    subscriptionCheckActivated = true;
    CheckSubscription();
}

void PlayerBadgesStorage::OnSecond(std::int64_t now) {
    constexpr std::int64_t leastPause = 10;
    CheckSubscription();
    if (now < nextCheck)
        return;
    // The pause is at least 10 seconds: an UpdateInterval of 3 gives 10, one of 60 gives 60.
    nextCheck = now + std::max(leastPause, static_cast<std::int64_t>(params.UpdateInterval));
    CheckBadges();
}

void PlayerBadgesStorage::OnUserInfo(const remote::PlayerMainInfo&) {
    // Updates only the core badges; lost reports wait for CheckBadges.
    if (gameConnected && !periodicCheckBlocked)
        CoreBadges.CheckProgress();
}

void PlayerBadgesStorage::CheckSubscription() {
    if (!gameConnected || !subscriptionCheckActivated)
        return;
    const std::string id = Core.Game().SubscriptionId();
    // The old id starts without a value, which differs even from an empty id, so the first check
    // always goes on and settles the badge for non-subscribers too.
    if (oldSubscriptionId == id)
        return;
    oldSubscriptionId = id;
    StoreBadges.UpdateSubscriptionBadgeProgress(!id.empty());
    // Whichever badge is worn comes off, not just the one for subscribers.
    if (!CanSetActiveBadge() && activeBadge)
        SetActiveBadge({}, 0);
}

}  // namespace framework
