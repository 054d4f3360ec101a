#include "services/clans/ClanBattles.h"

#include <algorithm>

#include "services/clans/Clans.h"

namespace services {

ClanBattles::ClanBattles(Clans& clans)
    : clans(clans),
      standings(clans, "clan_battles", {"battle_id", "id"}),
      fighters(clans, "clan_fighters", {"battle_id, battle_score", "player_id"}) {
    clans.opens.push_back([](Store& store) {  // who has fought before services kept them
        store.Run(
            "insert into clan_fighters(battle_id, player_id, clan_id, battle_start_score, battle_score) "
            "select battle_id, player_id, clan_id, battle_start_score, battle_score from players "
            "where battle_id > 0 and battle_score > 0 and not exists (select 1 from clan_fighters as known "
            "where known.player_id = players.player_id and known.battle_id = players.battle_id)");
    });
}

void ClanBattles::Describe(engine::Archive& archive) {
    archive("battle_first_start", firstStart)("battle_every", every)("battle_lasts", lasts)("battle_clans", clansEach);
}

std::int64_t ClanBattles::NextBegin() const { return firstStart + (Weekend(clans.Now()) + 1) * every; }

std::vector<std::int64_t> ClanBattles::LastBorders() const {
    const std::int64_t begun = firstStart + Weekend(clans.Now()) * every;
    return {begun - 1, begun + lasts};
}

bool ClanBattles::IsOn(std::int64_t battle) const {
    return battle > 0 && clans.Now() >= StartOf(battle) && clans.Now() <= SettledAt(battle);
}

double ClanBattles::PointsOf(std::int64_t battle) {
    double points = 0;
    for (const Standing& one : standings.With("battle_id", battle))
        points += one.score;
    return points;
}

std::optional<ClanBattles::Standing> ClanBattles::StandingOf(const std::string& clanId, std::int64_t weekend) {
    const std::int64_t first = weekend * battlesEach;
    std::vector<Standing> found =
        standings.Where("id = ? and battle_id > ? and battle_id < ?", clanId, first, first + battlesEach);
    return found.empty() ? std::nullopt : std::optional(found.front());
}

std::vector<ClanBattles::Fighter> ClanBattles::OnThatWeekend(const Player& player, std::int64_t battle) {
    const std::int64_t first = battle / battlesEach * battlesEach;
    return fighters.Where("player_id = ? and battle_id > ? and battle_id < ?", player.id, first, first + battlesEach);
}

ClanBattles::Fighter ClanBattles::As(const Player& player) {
    for (Fighter& known : OnThatWeekend(player, player.battle))
        if (known.clanId == player.clanId)
            return known;
    return {.battle = player.battle, .playerId = player.id, .clanId = player.clanId, .start = player.battleStart};
}

int ClanBattles::Heroes() const { return clans.Numbers("clans.json")["events"]["battle"]["pers_prizes_count"].Int(3); }

static const std::string bestFirst = "battle_score > 0 and not given_up order by battle_score desc, player_id";

// Those who stand side by side in the list of all sizes meet, and none is left alone. Nobody joins a battle that has
// ended. Of the old ones stays what somebody may still take. What lies ahead was begun when this machine's clock was
// wrong.
bool ClanBattles::Begin() {
    constexpr std::int64_t kept = 52;
    const std::int64_t weekend = Weekend(clans.Now()), first = weekend * battlesEach,
                       ahead = (Weekend(clans.RealNow()) + 1) * battlesEach;
    if (weekend < 0 || clans.Now() - StartOf(first) > lasts ||
        !standings.Where("battle_id > ? and battle_id < ? limit 1", first, ahead).empty())
        return false;
    Store& memory = clans.Memory();
    memory.Run("delete from clan_battles where battle_id not between ? and ?", first - kept * battlesEach, ahead);
    memory.Run(
        "delete from clan_fighters where battle_id not between ? and ? or number not in (select number from (select "
        "number, "
        "row_number() over (partition by battle_id order by battle_score desc, player_id) as place "
        "from clan_fighters where battle_score > 0 and not given_up) where place <= ?)",
        first - kept * battlesEach, ahead, Heroes());
    memory.Run("update players set battle_id = -1");
    const std::vector<Clans::Kept> all =
        clans.clans.Where("amount_users > 0 order by amount_users desc, score desc, id");
    const std::int64_t groups = std::max<std::int64_t>(1, (std::ssize(all) + clansEach - 2) / clansEach);
    std::int64_t place = 0;
    for (const Clans::Kept& clan : all)
        standings.Put({.battle = first + 1 + std::min(place++ / clansEach, groups - 1),
                       .updated = StartOf(first),
                       .clanId = clan.id});
    memory.Run(
        "update players set (battle_id, battle_start_score, battle_score) = ((select battle_id from clan_battles "
        "where id = players.clan_id and battle_id > ?), score, 0) where role > 0",
        first);
    return true;
}

// Who comes later fights with them, unless he has won points for others on this weekend. Who comes back goes on.
void ClanBattles::Enter(Player& player) {
    const std::optional<Standing> standing = StandingOf(player.clanId, Weekend(clans.Now()));
    if (!standing || !IsOn(standing->battle) || player.battle == standing->battle)
        return;
    Fighter own{.start = player.score};
    for (const Fighter& before : OnThatWeekend(player, standing->battle)) {
        if (before.clanId == player.clanId)
            own = before;
        else if (before.score > 0)
            return;
    }
    if (own.number == 0 && clans.Now() > StartOf(standing->battle) + lasts)
        return;
    player.battle = standing->battle;
    player.battleStart = own.start;
    player.battleScore = own.score;
    if (std::exchange(own.hasGivenUp, false))
        fighters.Put(own);
}

void ClanBattles::Part(const Player& player, bool isHisWill) {
    if (!IsOn(player.battle))
        return;
    Fighter own = As(player);
    own.hasGivenUp = isHisWill;
    fighters.Put(own);
}

void ClanBattles::Count(Player& player, int won, std::int64_t time) {
    if (Begin()) {  // with his victory: whoever holds his row does not know it yet
        const Player now = *clans.players.Find(player.id);
        player.battle = now.battle;
        player.battleStart = now.battleStart;
        player.battleScore = now.battleScore;
    }
    std::optional<Standing> standing = StandingOf(player.clanId, Weekend(time));
    if (!standing || player.battle != standing->battle || !IsOn(standing->battle) ||
        time > StartOf(standing->battle) + lasts)
        return;
    Fighter own = As(player);
    if (own.number == 0 && time < player.joined)  // he was not there yet
        return;
    player.battleScore = own.score += won;
    fighters.Put(own);
    standing->score += won;
    standing->updated = std::max(standing->updated, time);
    standings.Put(*standing);
    Clans::Kept clan = *clans.clans.Find(player.clanId);
    clans.Award(clan, "clan_wins", static_cast<std::int64_t>(standing->score));
}

// Its members still get what it has won.
void ClanBattles::End(const std::string& clanId) {
    clans.Memory().Run("delete from clan_battles where id = ? and score = 0", clanId);
}

// Before the first one there is an empty one, without a beginning. Who has not won a point by its end has no place.
remote::BattleInfo ClanBattles::Info(const remote::GetBattleInfo& ask) {
    Begin();
    remote::Battle battle{.id = ask.battleId};
    battle.clansData = standings.Where<remote::BattleClanData>("battle_id = ? and (score > 0 or ?) order by score desc",
                                                               ask.battleId, IsOn(ask.battleId));
    if (standings.Count("battle_id = ?", ask.battleId) > 0) {
        battle.StartDate = StartOf(ask.battleId);
        battle.LastVictory = battle.StartDate + lasts;
        battle.EndDate = SettledAt(ask.battleId);
    }
    return {battle};
}

remote::BattleTopUsers ClanBattles::Best(const remote::GetBattleTopUsers& ask) {
    constexpr int most = 100;
    return {ask.battleId <= 0
                ? std::vector<remote::ClanUser>()
                : fighters.Where<remote::ClanUser>("battle_id = ? and " + bestFirst + " limit ?", ask.battleId, most)};
}

// Who asks again has not heard the answer.
remote::Flag<"success"> ClanBattles::Reward(const remote::GrabBattleReward& ask) {
    if (ask.battleId <= 0 || IsOn(ask.battleId))
        return {false};
    const std::vector<Fighter> best =
        fighters.Where("battle_id = ? and " + bestFirst + " limit ?", ask.battleId, Heroes());
    return {std::ranges::find(best, ask.playerId, &Fighter::playerId) != best.end()};
}

}  // namespace services
