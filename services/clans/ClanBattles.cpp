#include "services/clans/ClanBattles.h"

#include <algorithm>

#include "services/clans/Clans.h"

namespace services {

ClanBattles::ClanBattles(Clans& clans) : clans(clans), standings(clans, "clan_battles", {"battle_id", "id"}) {}

void ClanBattles::Describe(engine::Archive& archive) {
    archive("battle_first_start", firstStart)("battle_every", every)("battle_lasts", lasts)("battle_clans", clansEach);
}

std::int64_t ClanBattles::NextBegin() const { return firstStart + (Weekend(clans.Now()) + 1) * every; }

std::vector<std::int64_t> ClanBattles::LastBorders() const {
    const std::int64_t begun = firstStart + Weekend(clans.Now()) * every;
    return {begun - 1, begun + lasts};
}

bool ClanBattles::IsOn(std::int64_t battle) const {
    const std::int64_t passed = clans.Now() - StartOf(battle);
    return battle > 0 && passed >= 0 && passed <= lasts;
}

double ClanBattles::PointsOf(std::int64_t battle) {
    double points = 0;
    for (const Standing& one : standings.With("battle_id", battle))
        points += one.score;
    return points;
}

// Those who stand side by side in the list of all sizes meet. Nobody joins a battle that has ended.
void ClanBattles::Begin() {
    const std::int64_t weekend = Weekend(clans.Now()), first = weekend * battlesEach;
    if (weekend < 0 || clans.Now() - StartOf(first) > lasts || !standings.Where("battle_id > ? limit 1", first).empty())
        return;
    Store& memory = clans.Memory();
    memory.Run("delete from clan_battles");
    memory.Run("update players set battle_id = -1");
    std::int64_t place = 0;
    for (const Clans::Kept& clan : clans.clans.Where("amount_users > 0 order by amount_users desc, score desc, id"))
        standings.Put({.battle = first + 1 + place++ / clansEach, .updated = StartOf(first), .clanId = clan.id});
    memory.Run(
        "update players set (battle_id, battled, battle_start_score, battle_score) = "
        "((select battle_id from clan_battles where id = players.clan_id), ?, score, 0) where role > 0",
        weekend);
}

// Who comes later fights with them, unless he has won points for others on this weekend.
void ClanBattles::Enter(Player& player, int won) {
    const std::int64_t weekend = Weekend(clans.Now());
    const std::vector<Standing> standing = standings.With("id", player.clanId);
    if (standing.empty() || !IsOn(standing[0].battle) || player.battle == standing[0].battle ||
        (player.battled == weekend && player.battleScore > 0))
        return;
    player.battle = standing[0].battle;
    player.battled = weekend;
    player.battleStart = player.score - won;
    player.battleScore = 0;
}

void ClanBattles::Count(Player& player, int won) {
    Begin();
    Enter(player, won);
    std::vector<Standing> standing = standings.With("id", player.clanId);
    if (standing.empty() || !IsOn(standing[0].battle) || player.battle != standing[0].battle)
        return;
    player.battleScore += won;
    standing[0].score += won;
    standing[0].updated = clans.Now();
    standings.Put(standing[0]);
    Clans::Kept clan = *clans.clans.Find(player.clanId);
    clans.Award(clan, "clan_wins", static_cast<std::int64_t>(standing[0].score));
}

void ClanBattles::Leave(const std::string& clanId) {
    clans.Memory().Run("delete from clan_battles where id = ?", clanId);
}

// Before the first one there is an empty one, without a beginning. Who has not won a point by its end has no place.
remote::BattleInfo ClanBattles::Info(const remote::GetBattleInfo& ask) {
    Begin();
    remote::Battle battle{.id = ask.battleId};
    battle.clansData = standings.Where<remote::BattleClanData>("battle_id = ? and (score > 0 or ?) order by score desc",
                                                               ask.battleId, IsOn(ask.battleId));
    if (standings.Count("battle_id = ?", ask.battleId) > 0) {
        battle.StartDate = StartOf(ask.battleId);
        battle.EndDate = battle.StartDate + lasts;
    }
    return {battle};
}

static const std::string bestFirst = "battle_id = ? and battle_score > 0 order by battle_score desc, player_id limit ?";

remote::BattleTopUsers ClanBattles::Best(const remote::GetBattleTopUsers& ask) {
    constexpr int most = 100;
    return {ask.battleId <= 0 ? std::vector<remote::ClanUser>()
                              : clans.players.Where<remote::ClanUser>(bestFirst, ask.battleId, most)};
}

// Who asks again has not heard the answer.
remote::Flag<"success"> ClanBattles::Reward(const remote::GrabBattleReward& ask) {
    if (ask.battleId <= 0 || IsOn(ask.battleId))
        return {false};
    const std::vector<Player> best = clans.players.Where(bestFirst, ask.battleId, heroes);
    return {std::ranges::find(best, ask.playerId, &Player::id) != best.end()};
}

}  // namespace services
