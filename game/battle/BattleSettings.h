#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "game/battle/GameMode.h"
#include "game/battle/Member.h"
#include "game/data/castles/CastlesConfig.h"

namespace game {
class ArenaProgress;
class MapPlayerPreset;

class BattleDefinition {
public:
    game::GameMode GameMode = game::GameMode::Map;
    MetaCastle CastleConfig;
    bool NetGame = false;  // true: the battle is fought between two devices
    bool RatingGame = false;
    int ArenaId = -1;                 // the league; -1: outside the arena
    std::string MapLevelDescription;  // the battle's number, which the player sees; "PvE" or "NET" in the arena
    // Both devices use the same number, so that they give the players the same seats.
    std::optional<std::uint32_t> SeatSeed;
};

class AutoTeams {
public:
    std::vector<std::shared_ptr<PlayerData>> playersData;
    std::vector<std::shared_ptr<PlayerData>> botsData;  // the last one is taken first
    // False: computer players beyond `botsData` look like real players.
    bool standardGeneratedBotData = true;
    bool fillPlayerSlotsWithBots = false;
};

class BattleSettings : public BattleDefinition {
public:
    // Without a preset, the battle uses the one that its castle names. Throws if that doesn't exist.
    explicit BattleSettings(BattleDefinition definition, engine::Asset<MapPlayerPreset> preset = {});

    // The argument is the battle's index in its list of castles.json.
    static std::shared_ptr<BattleSettings> OfCampaign(std::size_t castle);
    static std::shared_ptr<BattleSettings> OfTutorial(std::size_t lesson);

    void AutoTeamPlayers(AutoTeams given);

    // For adding teams and members one by one. Each function logs an error and returns null if the map's preset has no
    // room.
    Team* AddTeam(TeamNumber teamNumber);
    Member* AddMember(Team& team, std::shared_ptr<PlayerData> playerData);
    Member* AddMemberThisPlayer(Team& team, std::shared_ptr<PlayerData> playerData);
    Member* AddMemberNeutral(Team& team);
    Member* AddMemberAI(Team& team, std::shared_ptr<PlayerData> botPlayerData);

    const std::vector<std::unique_ptr<Team>>& Teams() const { return teams; }
    const std::vector<std::unique_ptr<Member>>& Players() const { return players; }
    Member* ThisPlayer() const { return thisPlayer; }  // the player at this device; null if the battle is only watched
    const ArenaProgress* Arena() const { return arenaProgress.get(); }

private:
    std::shared_ptr<PlayerData> TakePlayer(std::vector<std::shared_ptr<PlayerData>>& players) const;
    Member* Seat(Team& team, PlayerType type, std::shared_ptr<PlayerData> playerData);

    engine::Asset<MapPlayerPreset> preset;
    std::size_t nextSeat = 0;
    std::vector<std::unique_ptr<Team>> teams;
    std::vector<std::unique_ptr<Member>> players;
    Member* thisPlayer = nullptr;
    std::shared_ptr<const ArenaProgress> arenaProgress;
};

}  // namespace game
