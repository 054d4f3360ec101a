/*
 * Builds the commands for the game's server, hands them to Servers::Ask and returns the answers as
 * awaitable results. The arena commands pass through AskForPlayer, which fails with code -1 before
 * anything is sent if there is no player's id. Lookups of other players pass through
 * AskForPlayers, which splits long lists and joins the answers. The local player's id isn't stored
 * here but read for each command, so a changed id takes effect with the next one.
 */
#include "framework/arena/gameserver/ServerConnection.h"

#include <algorithm>
#include <optional>

#include "engine/base/Singles.h"
#include "engine/data/RandomKeys.h"
#include "framework/arena/PVPArenaSeasonState.h"
#include "framework/arena/gameserver/LocalPlayer.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "remote/Invitation.h"

namespace framework {

namespace {

// Empty while CoreDefaultsFeature is absent. AskForPlayer turns that into an error, whereas
// GetLeague and GetUsersTop still send their commands.
std::string PlayerId() {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    return core ? core->PlayerId() : std::string();
}

}  // namespace

ServerConnection& ServerConnection::Get() { return engine::Singles::Now().Of<ServerConnection>(); }

// Works for any command with a playerId and an Answer type. The command is taken by value because
// callers return the operation without awaiting it, and a reference to their temporary would
// dangle once they have returned.
template <class C>
ServerConnection::Operation<typename C::Answer> ServerConnection::AskForPlayer(C command) {
    if (command.playerId.empty())
        co_return {-1, "Player's ID is 'null'"};
    co_return co_await Servers::Get().Ask(std::move(command));
}

// Doesn't use AskForPlayer, since a player who is yet to be created has no id to test.
ServerConnection::Operation<remote::NewPlayer> ServerConnection::CreatePlayer(std::string known) {
    co_return co_await Servers::Get().Ask(remote::CreatePlayer{
        .known = IfAny(std::move(known)), .inviter = IfAny(remote::OwnInvitation::Get().invitation.inviter)});
}

// The part that UpdateStats and UpdatePlayer share. Each call draws a new random updateId, so two
// updates with equal content still differ.
static remote::UpdatePlayer StatsOf(const LocalPlayer& player) {
    return {.id = player.Id(),
            .token = IfAny(player.Token()),
            .hardCurrency = player.HardCurrency(),
            .score = static_cast<double>(player.Score()),
            .data = player.GenerateGameData(),
            .networks = player.Networks(),
            .updateId = engine::RandomKeys::Get().Identifier()};
}

// Leaves the name, icon and country unset, unlike UpdatePlayer. The reference is only used to
// build the command, before the wait for the server.
ServerConnection::Operation<remote::UpdatePlayerData> ServerConnection::UpdateStats(const LocalPlayer& player) {
    if (player.Id().empty())
        co_return {-1, "Player is 'null'"};
    co_return co_await Servers::Get().Ask(StatsOf(player));
}

ServerConnection::Operation<remote::UpdatePlayerData> ServerConnection::UpdatePlayer(const LocalPlayer& player,
                                                                                     std::string recalcId,
                                                                                     std::string updateId) {
    if (player.Id().empty())
        co_return {-1, "Player is 'null'"};
    remote::UpdatePlayer update = StatsOf(player);
    update.nick = IfAny(player.Nick());
    update.icon = IfAny(player.Icon());
    update.country = IfAny(player.Country());
    update.recalcId = IfAny(std::move(recalcId));
    // An id from the caller replaces the random one, which lets him send an update again under the
    // same id.
    if (!updateId.empty())
        update.updateId = std::move(updateId);
    co_return co_await Servers::Get().Ask(std::move(update));
}

// Loads many players in portions, so that the server can answer others in between.
template <class C>
ServerConnection::Operation<std::vector<remote::ServerPlayer>> ServerConnection::AskForPlayers(
    C command, std::vector<std::string> C::*names) {
    constexpr std::size_t portion = 50;
    // Moves the whole list out of the command, whose own list then holds one portion at a time.
    // The other fields stay and are sent with each portion.
    const std::vector<std::string> all = std::move(command.*names);
    std::vector<remote::ServerPlayer> players;
    // An empty list skips the loop, so the result is a success without players and without a
    // request.
    for (std::size_t from = 0; from < all.size(); from += portion) {
        // The last portion may be shorter: 120 names are sent as 50, 50 and 20. Without the
        // minimum, the end iterator would pass the end of the list.
        const auto begin = all.begin() + static_cast<std::ptrdiff_t>(from);
        (command.*names).assign(begin, begin + static_cast<std::ptrdiff_t>(std::min(portion, all.size() - from)));
        // Not moved, because the next round fills and sends the same command again.
        const auto answer = co_await Servers::Get().Ask(command);
        // One failed portion fails the whole call, and the players loaded before it are dropped.
        if (!answer.Success())
            co_return {answer.ErrorCodeOrDefault(), answer.ErrorMessage()};
        players.insert(players.end(), answer.Result().players.begin(), answer.Result().players.end());
    }
    co_return players;
}

ServerConnection::Operation<std::vector<remote::ServerPlayer>> ServerConnection::GetPlayersByIds(
    std::vector<std::string> ids, std::string currentUserId) {
    // The member pointer names the list to split, so the same template serves ids and social ids.
    return AskForPlayers(
        remote::GetPlayersByIds{.currentUserId = IfAny(std::move(currentUserId)), .ids = std::move(ids)},
        &remote::GetPlayersByIds::ids);
}

// Keeps a failed request apart from a player who wasn't found: the first carries an error code,
// the second is a result without a value.
ServerConnection::Operation<std::optional<remote::ServerPlayer>> ServerConnection::GetPlayerById(
    std::string playerId, std::string currentUserId) {
    using Player = foundation::AsyncResult<std::optional<remote::ServerPlayer>>;
    // An empty id gives the same result as a player who wasn't found, and sends nothing.
    if (playerId.empty())
        co_return Player();
    const auto answer = co_await GetPlayersByIds({std::move(playerId)}, std::move(currentUserId));
    if (!answer.Success())
        co_return Player(answer.ErrorCodeOrDefault(), answer.ErrorMessage());
    co_return answer.Result().empty() ? Player() : Player(answer.Result().front());
}

ServerConnection::Operation<std::vector<remote::ServerPlayer>> ServerConnection::GetPlayersBySocialIds(
    std::string network, std::vector<std::string> socialIds) {
    return AskForPlayers(
        remote::GetPlayersBySocialIds{.network = std::move(network), .socialIds = std::move(socialIds)},
        &remote::GetPlayersBySocialIds::socialIds);
}

ServerConnection::Operation<remote::Flag<"success">> ServerConnection::ActivateLeagues(double score) {
    return AskForPlayer(remote::ActivateLeagues{.playerId = PlayerId(), .score = score});
}

ServerConnection::Operation<remote::LeagueResponse> ServerConnection::GetLeague() {
    co_return co_await Servers::Get().Ask(remote::GetLeague{.currentUserId = IfAny(PlayerId())});
}

ServerConnection::Operation<remote::UserTopResponse> ServerConnection::GetUsersTop(int page, std::string timeType,
                                                                                   std::string country) {
    // A negative page leaves the field unset, while page 0 is sent as a number.
    co_return co_await Servers::Get().Ask(remote::GetUsersTop{.playerId = PlayerId(),
                                                              .timeType = std::move(timeType),
                                                              .page = page < 0 ? std::nullopt : std::optional(page),
                                                              .country = IfAny(std::move(country))});
}

ServerConnection::Operation<remote::PVPArenaState> ServerConnection::GetPVPArenaInfo(bool isCut) {
    // The flag is either 1 or unset; false is never sent as 0.
    return AskForPlayer(
        remote::GetPVPArenaInfo{.playerId = PlayerId(), .isCut = isCut ? std::optional(1) : std::nullopt});
}

ServerConnection::Operation<remote::PVPArenaEnemyCollection> ServerConnection::PVPArenaBattleStart() {
    remote::StartPVPArenaBattle command;
    command.playerId = PlayerId();
    return AskForPlayer(std::move(command));
}

ServerConnection::Operation<remote::PVPArenaEnemyCollection> ServerConnection::PVPArenaRollEnemies() {
    remote::RollPVPArenaEnemies command;
    command.playerId = PlayerId();
    return AskForPlayer(std::move(command));
}

ServerConnection::Operation<remote::PVPArenaState> ServerConnection::PVPArenaBattleFinish(std::string enemyId, bool win,
                                                                                          int points, int enemyPoints) {
    // The command's points hold only the outcome, and the parameter named points goes into score.
    // A win by 30 to 20 is sent as points 1, score 30 and enemyScore 20.
    return AskForPlayer(remote::FinishPVPArenaBattle{.playerId = PlayerId(),
                                                     .enemyId = std::move(enemyId),
                                                     .points = win ? 1 : 0,
                                                     .score = points,
                                                     .enemyScore = enemyPoints});
}

ServerConnection::Operation<remote::PVPArenaState> ServerConnection::PVPArenaInfiniteEnergyBattleFinish(
    PVPArenaReport report) {
    // The same command as for a single battle, but points come straight from the report, and
    // enemyId and both scores aren't filled in. Only Battle is moved out, so the report's other
    // fields can still be read after it.
    return AskForPlayer(remote::FinishPVPArenaBattle{.playerId = PlayerId(),
                                                     .points = report.Points,
                                                     .before = report.Before,
                                                     .battle = IfAny(std::move(report.Battle)),
                                                     .cutOff = report.CutOff,
                                                     .ended = report.Ended,
                                                     .season = report.Season});
}

ServerConnection::Operation<remote::Flag<"got_reward">> ServerConnection::PVPArenaTakeReward() {
    return AskForPlayer(remote::TakePVPArenaReward{.playerId = PlayerId()});
}

ServerConnection::Operation<remote::PVPArenaEnergyBought> ServerConnection::PVPArenaBuyEnergy(
    int energyPoints, remote::PVPArenaEnergyPurchaseSource source) {
    // The source is sent as its number, so renumbering the enum would change what the server
    // receives.
    return AskForPlayer(
        remote::BuyPVPArenaEnergy{.playerId = PlayerId(), .count = energyPoints, .source = static_cast<int>(source)});
}

}  // namespace framework
