#include "remote/gameserver/Arena.h"

#include <algorithm>
#include <string_view>

#include "engine/base/Archive.h"
#include "engine/base/Text.h"
#include "engine/language/Times.h"
#include "remote/Entries.h"

namespace remote {

// Reads or writes a list that an answer may leave out. `all` then has no value; if an empty list was sent, it has one.
template <class T>
static void Entries(engine::Archive& archive, std::string_view name, std::optional<std::vector<T>>& all) {
    if (archive.Reading()) {
        all.reset();
        if (!archive.Enter(name))
            return;
        archive.Leave();
        all.emplace();
    }
    if (all)
        Entries(archive, name, *all);
}

void ArenaTime::Describe(engine::Archive& archive) {
    std::int64_t seconds = archive.Reading() ? -1 : value_or(-1);
    archive.Value(seconds);
    constexpr std::int64_t never = 1LL << 40;
    if (archive.Reading())
        *this = seconds == -1 ? ArenaTime() : ArenaTime(std::clamp(seconds, -never, never) + delay);
}

void PVPArenaTopPlayer::Describe(engine::Archive& archive) {
    archive("player_id", PlayerId)("score", Points)("place", Place);
}

void PVPArenaEnergyState::Describe(engine::Archive& archive) {
    archive("energy", CurrentEnergy)("max_energy", MaxEnergy)("buys_left", PurchasesLeft);
    archive("can_buy_by_ads", CanPurchaseForAds)("can_buy_by_real", CanPurchaseForReal);
    archive("ads_regen_time", AdsRegenTime)("regen", EnergyRegenTime)("full_regen_time", FullRegenTime);
}

void PVPArenaOfflineBattle::Describe(engine::Archive& archive) {
    archive("enemy_id", EnemyId)("result", Result)("score", Score);
}

void PVPArenaOfflineState::Describe(engine::Archive& archive) { archive("battles", battles); }

void PVPArenaBattleHistoryItem::Describe(engine::Archive& archive) {
    archive("player_id", PlayerId)("enemy_id", EnemyId)("pvp_score", Points)("score", ScoreChange);
    archive("attack", AttackInitiator)("time", BattleTimestamp);
}

void PVPArenaEnemyPlayer::Describe(engine::Archive& archive) {
    archive("player_id", PlayerId)("score", Points)("league", League);
    archive("for_win_points", PointsForWin)("for_defeat_points", PointsForDefeat);
}

void PVPArenaTopLeague::Describe(engine::Archive& archive) {
    archive("league", League);
    Entries(archive, "players", Players);
}

int PVPArenaOfflineState::OfflineResultScore() const {
    int score = 0;
    for (const PVPArenaOfflineBattle& battle : battles)
        score += battle.Score;
    return score;
}

void PVPArenaOfflineState::AddBattles(const PVPArenaOfflineState& later) {
    battles.insert(battles.end(), later.battles.begin(), later.battles.end());
}

void PVPArenaState::Describe(engine::Archive& archive) {
    archive("season", Season)("player_league", PlayerLeague)("player_points", PlayerPoints);
    archive("can_take_reward", CanTakeReward)("end_time", EndTime)("reward_date", RewardTime)("energy", EnergyState);
    Entries(archive, "top_data", Top);
    std::optional<std::vector<PVPArenaOfflineBattle>> offline;
    if (OfflineState)
        offline = OfflineState->battles;
    Entries(archive, "offline", offline);
    if (archive.Reading())
        OfflineState = offline ? std::optional(PVPArenaOfflineState{std::move(*offline)}) : std::nullopt;
    Entries(archive, "history", BattlesHistory);
    archive("counted", Counted)("annulled", Annulled);
}

void PVPArenaEnemyCollection::Describe(engine::Archive& archive) { Entries(archive, "enemy_player_ids", players); }

void PVPArenaBattleHistoryItem::Moment::Describe(engine::Archive& archive) {
    std::string text = std::to_string(seconds);
    archive.Value(text);
    if (!archive.Reading())
        return;
    const std::optional<std::int64_t> number = engine::ToNumber<std::int64_t>(text);
    seconds = number ? *number : engine::ParseTime(text + "Z").value_or(0);
}

std::vector<std::string> PVPArenaEnemyCollection::PlayerIds() const {
    std::vector<std::string> ids;
    for (const PVPArenaEnemyPlayer& player : players)
        ids.push_back(player.PlayerId);
    return ids;
}

const PVPArenaEnemyPlayer* PVPArenaEnemyCollection::GetPlayer(const std::string& id) const {
    const auto found = std::ranges::find(players, id, &PVPArenaEnemyPlayer::PlayerId);
    return found == players.end() ? nullptr : &*found;
}

}  // namespace remote
