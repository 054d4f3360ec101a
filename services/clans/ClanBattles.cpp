#include "services/clans/ClanBattles.h"

#include <algorithm>

#include "services/Days.h"
#include "services/Rules.h"
#include "services/clans/Clans.h"

namespace services {

ClanBattles::ClanBattles(Clans& clans)
    : clans(clans),
      standings(clans, "clan_battles", {"battle_id", "id", "begins"}),
      fighters(clans, "clan_fighters", {"battle_id, battle_score", "player_id"}) {
    clans.opens.push_back([this](Store& store) {
        // Older services calculated when a battle began. If that time doesn't fit the clans' points, the settings have
        // changed since, and the first of these points marks the beginning.
        store.Run(
            "update clan_battles set begins = (select iif(min(same.time_upd) between was.begins and was.begins + ?4, "
            "was.begins, min(same.time_upd)) from clan_battles as same, "
            "(select ?1 + clan_battles.battle_id / ?2 * ?3 as begins) as was "
            "where same.battle_id between clan_battles.battle_id / ?2 * ?2 and clan_battles.battle_id / ?2 * ?2 + ?2) "
            "where begins = 0",
            firstStart, groupsOfABattle, every, lasts);
        store.Run("update clan_battles set last_victory = begins + ?, ends = begins + ? where ends = 0", lasts,
                  From(0).end);
        // The oldest services kept the points in the players' rows.
        store.Run(
            "insert into clan_fighters(battle_id, player_id, clan_id, battle_start_score, battle_score) "
            "select battle_id, player_id, clan_id, battle_start_score, battle_score from players "
            "where battle_id > 0 and battle_score > 0 and not exists (select 1 from clan_fighters as known "
            "where known.player_id = players.player_id and known.battle_id = players.battle_id)");
    });
}

void ClanBattles::Describe(engine::Archive& archive) {
    Setting(archive, "battle_first_start", firstStart, {0, endOfTime});
    Setting(archive, "battle_every", every, {60, 52 * week});
    Setting(archive, "battle_lasts", lasts, {1, 52 * week});
    Setting(archive, "battle_clans", clansEach, {2, 100});
    if (archive.Reading() && lasts >= every)
        archive.Fail("battle_lasts: expected less than battle_every, " + std::to_string(every) + ", found " +
                     std::to_string(lasts));
}

// A new battle waits until the last one is settled, even if the settings have changed.
ClanBattles::Times ClanBattles::Last() {
    const std::int64_t now = clans.Now();
    const std::vector<Times> known = clans.Database().Read<Times>(
        "select begins, last_victory, ends from clan_battles where begins <= ? order by begins desc limit 1", now);
    const Times last = known.empty() ? Times() : known[0];
    const std::int64_t due = now < firstStart ? 0 : now - (now - firstStart) % every;
    return due > last.end ? From(due) : last;
}

std::int64_t ClanBattles::NextBegin() {
    const std::int64_t from = std::max(clans.Now(), Last().end);
    return from < firstStart ? firstStart : from - (from - firstStart) % every + every;
}

std::vector<std::int64_t> ClanBattles::LastBorders() {
    const Times last = Last();
    return {last.begin - 1, last.lastVictory};
}

bool ClanBattles::IsOn(std::int64_t battle) {
    return standings.Count("battle_id = ? and ? between begins and ends", battle, clans.Now()) > 0;
}

bool ClanBattles::WasAmongTheBetter(const std::string& clanId) {
    const std::vector<Standing> last =
        standings.Where("id = ? and ends < ? order by begins desc limit 1", clanId, clans.Now());
    return !last.empty() && 2 * standings.Count("battle_id = ? and score > ?", last[0].battle, last[0].score) <
                                standings.Count("battle_id = ?", last[0].battle);
}

double ClanBattles::PointsOf(std::int64_t battle) {
    double points = 0;
    for (const Standing& one : standings.With("battle_id", battle))
        points += one.score;
    return points;
}

std::optional<ClanBattles::Standing> ClanBattles::StandingOf(const std::string& clanId, std::int64_t time) {
    std::vector<Standing> found =
        standings.Where("id = ? and ? between begins and ends and ends >= ?", clanId, time, clans.Now());
    return found.empty() ? std::nullopt : std::optional(found.front());
}

std::vector<ClanBattles::Fighter> ClanBattles::InThatBattle(const Player& player, std::int64_t battle) {
    const std::int64_t first = battle / groupsOfABattle * groupsOfABattle;
    return fighters.Where("player_id = ? and battle_id > ? and battle_id < ?", player.id, first,
                          first + groupsOfABattle);
}

ClanBattles::Fighter ClanBattles::As(const Player& player) {
    for (Fighter& known : InThatBattle(player, player.battle))
        if (known.clanId == player.clanId)
            return known;
    return {.battle = player.battle, .playerId = player.id, .clanId = player.clanId, .start = player.battleStart};
}

int ClanBattles::PrizesOfABattle() const {
    return clans.Numbers("clans.json")["events"]["battle"]["pers_prizes_count"].Int(3);
}

static const std::string bestFirst = "battle_score > 0 and not given_up order by battle_score desc, player_id";

// Clans with similar points in the last battle fight each other. A clan that is left over joins the last group. Old
// battles are kept as long as somebody can collect a prize.
bool ClanBattles::Begin() {
    constexpr std::int64_t kept = 52 * week, keptWhole = 8 * week;
    const Times times = Last();
    if (times.begin == 0 || clans.Now() > times.lastVictory || standings.Count("begins = ?", times.begin) > 0)
        return false;
    const std::vector<Clans::Kept> all = clans.clans.Where(
        "amount_users > 0 order by (select last.score from clan_battles as last where last.id = clans.id and "
        "last.begins = (select max(begins) from clan_battles)) desc, amount_users desc, score desc, id");
    Store& memory = clans.Database();
    const std::int64_t last = memory.Read<std::int64_t>("select coalesce(max(battle_id), 0) from clan_battles").at(0),
                       number = std::max(times.begin, last / groupsOfABattle + 1);
    memory.Run("delete from clan_battles where begins < ?", times.begin - kept);
    memory.Run(
        "delete from clan_fighters where battle_id not in (select battle_id from clan_battles where ends > ?) and "
        "number not in (select number from (select number, "
        "row_number() over (partition by battle_id order by battle_score desc, player_id) as place from clan_fighters "
        "where battle_score > 0 and not given_up and battle_id in (select battle_id from clan_battles)) "
        "where place <= ?)",
        times.begin - keptWhole, PrizesOfABattle());
    const std::int64_t groups = std::max<std::int64_t>(1, (std::ssize(all) + clansEach - 2) / clansEach);
    std::int64_t place = 0;
    for (const Clans::Kept& clan : all) {
        Standing next{times};
        next.battle = number * groupsOfABattle + 1 + std::min(place++ / clansEach, groups - 1);
        next.updated = times.begin;
        next.clanId = clan.id;
        standings.Put(next);
    }
    memory.Run("update players set battle_id = -1");
    memory.Run(
        "update players set (battle_id, battle_start_score, battle_score) = ((select battle_id from clan_battles "
        "where id = players.clan_id and begins = ?), score, 0) where role > 0",
        times.begin);
    return true;
}

// Ends battles that a wrong clock has begun. Their numbers stay, so that later battles get higher ones: games believe
// that the prizes of lower numbers were collected already.
void ClanBattles::MoveFutureTimes() {
    const std::string ahead = "select battle_id from clan_battles where begins > ?";
    std::vector<Player> lost = clans.players.Where("battle_id in (" + ahead + ")", clans.Now());
    clans.Database().Run("delete from clan_fighters where battle_id in (" + ahead + ")", clans.Now());
    clans.Database().Run(
        "update clan_battles set id = '', score = 0, begins = 1, last_victory = 1, ends = 1 where begins > ?",
        clans.Now());
    for (Player& player : lost) {
        player.battle = -1;
        Enter(player);
        clans.players.Put(player);
    }
}

// Lets a player who joins later fight for the clan, too, unless he has already won points for another clan on this
// weekend. If he returns, he keeps his points.
void ClanBattles::Enter(Player& player) {
    const std::optional<Standing> standing = StandingOf(player.clanId, clans.Now());
    if (!standing || player.battle == standing->battle)
        return;
    Fighter own{.start = player.score};
    for (const Fighter& before : InThatBattle(player, standing->battle)) {
        if (before.clanId == player.clanId)
            own = before;
        else if (before.score > 0)
            return;
    }
    if (own.number == 0 && clans.Now() > standing->lastVictory)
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
    if (Begin()) {  // the battle has just begun, so the caller's row of the player is outdated
        const Player now = *clans.players.Find(player.id);
        player.battle = now.battle;
        player.battleStart = now.battleStart;
        player.battleScore = now.battleScore;
    }
    std::optional<Standing> standing = StandingOf(player.clanId, time);
    if (!standing || player.battle != standing->battle || time > standing->lastVictory)
        return;
    Fighter own = As(player);
    if (own.number == 0 && time < player.joined)  // he won before he was a member
        return;
    player.battleScore = own.score += won;
    fighters.Put(own);
    standing->score += won;
    standing->updated = std::max(standing->updated, time);
    standings.Put(*standing);
    Clans::Kept clan = *clans.clans.Find(player.clanId);
    clans.Award(clan, "clan_wins", static_cast<std::int64_t>(standing->score));
}

// A disbanded clan stays in the battles in which it has points, because its former members can still collect the
// prizes.
void ClanBattles::End(const std::string& clanId) {
    clans.Database().Run("delete from clan_battles where id = ? and score = 0", clanId);
}

// Before the first battle, the answer is an empty battle without a beginning. Clans that have no points when a battle
// ends get no place.
remote::BattleInfo ClanBattles::Info(const remote::GetBattleInfo& ask) {
    Begin();
    remote::Battle battle{.id = ask.battleId};
    battle.clansData = standings.Where<remote::BattleClanData>("battle_id = ? and (score > 0 or ?) order by score desc",
                                                               ask.battleId, IsOn(ask.battleId));
    for (const Standing& any : standings.Where("battle_id = ? limit 1", ask.battleId)) {
        battle.StartDate = any.begin;
        battle.LastVictory = any.lastVictory;
        battle.EndDate = any.end;
    }
    return {battle};
}

remote::BattleTopUsers ClanBattles::Best(const remote::GetBattleTopUsers& ask) {
    constexpr int most = 100;
    return {ask.battleId <= 0
                ? std::vector<remote::ClanUser>()
                : fighters.Where<remote::ClanUser>("battle_id = ? and " + bestFirst + " limit ?", ask.battleId, most)};
}

// Only confirms that the player is among the best. He may ask again, because the first answer may have been lost.
remote::Flag<"success"> ClanBattles::Reward(const remote::GrabBattleReward& ask) {
    if (ask.battleId <= 0 || IsOn(ask.battleId))
        return {false};
    const std::vector<Fighter> best =
        fighters.Where("battle_id = ? and " + bestFirst + " limit ?", ask.battleId, PrizesOfABattle());
    return {std::ranges::find(best, ask.playerId, &Fighter::playerId) != best.end()};
}

}  // namespace services
