/*
 * Declares the game's calls to its server for player records, leagues and arena battles. Each call
 * returns an Operation typed by the answer it brings, so callers get typed results and not raw
 * text. Two private templates serve the player requests: one takes a whole command, the other a
 * command together with the list of names to ask for.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Referable.h"
#include "foundation/Operation.h"
#include "remote/gameserver/ArenaCommands.h"
#include "remote/gameserver/PlayerCommands.h"
#include "remote/gameserver/RankingCommands.h"

namespace framework {
// Forward declarations are enough for the signatures below, even where PVPArenaReport is passed by
// value. Code that calls PVPArenaInfiniteEnergyBattleFinish needs the full definition.
class LocalPlayer;
struct PVPArenaReport;

class ServerConnection : public engine::Referable, public foundation::OperationOwner {
public:
    template <class T>
    using Operation = foundation::Operation<T>;

    static ServerConnection& Get();

    // known: the id of a player whose key the server no longer accepts; empty for a new player
    Operation<remote::NewPlayer> CreatePlayer(std::string known = {});
    // Sends everything except the name, picture and country, because the player may have changed those on another
    // device.
    Operation<remote::UpdatePlayerData> UpdateStats(const LocalPlayer& player);
    Operation<remote::UpdatePlayerData> UpdatePlayer(const LocalPlayer& player, std::string recalcId = {},
                                                     std::string updateId = {});
    Operation<std::vector<remote::ServerPlayer>> GetPlayersByIds(std::vector<std::string> ids,
                                                                 std::string currentUserId = {});
    // The optional lets a successful answer say that there is no such player.
    Operation<std::optional<remote::ServerPlayer>> GetPlayerById(std::string playerId, std::string currentUserId = {});
    Operation<std::vector<remote::ServerPlayer>> GetPlayersBySocialIds(std::string network,
                                                                       std::vector<std::string> socialIds);
    // The flag's name is part of the type, so this answer can't be mixed up with the "got_reward"
    // one.
    Operation<remote::Flag<"success">> ActivateLeagues(double score);
    Operation<remote::LeagueResponse> GetLeague();
    // page: counted from 1; -1: the first one
    Operation<remote::UserTopResponse> GetUsersTop(int page, std::string timeType, std::string country);

    Operation<remote::PVPArenaState> GetPVPArenaInfo(bool isCut);
    Operation<remote::PVPArenaEnemyCollection> PVPArenaBattleStart();
    Operation<remote::PVPArenaEnemyCollection> PVPArenaRollEnemies();
    Operation<remote::PVPArenaState> PVPArenaBattleFinish(std::string enemyId, bool win, int points, int enemyPoints);
    Operation<remote::PVPArenaState> PVPArenaInfiniteEnergyBattleFinish(PVPArenaReport report);
    Operation<remote::Flag<"got_reward">> PVPArenaTakeReward();
    Operation<remote::PVPArenaEnergyBought> PVPArenaBuyEnergy(int energyPoints,
                                                              remote::PVPArenaEnergyPurchaseSource source);

private:
    template <class C>
    Operation<typename C::Answer> AskForPlayer(C command);
    // names points to the member of C that holds the list, so commands that call their list
    // differently can share one body.
    template <class C>
    Operation<std::vector<remote::ServerPlayer>> AskForPlayers(C command, std::vector<std::string> C::*names);
};

}  // namespace framework
