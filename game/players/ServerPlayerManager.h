#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/core/TaskList.h"
#include "foundation/AsyncResult.h"
#include "foundation/Block.h"
#include "game/common/Singleton.h"
#include "game/players/PlayerKeys.h"

namespace framework {
struct ActiveBadge;
struct PlayerBadge;
}  // namespace framework

namespace game {
class LocalPlayerRts;
class PlayerData;

// Registers the player with the game server and keeps the profile on both sides up to date: name, picture, points and
// crystals.
class ServerPlayerManager : public Singleton<ServerPlayerManager> {
public:
    // Called once when the game starts. If the server doesn't answer, the game starts anyway and the server is asked
    // again until it knows the player.
    engine::Task<> Initialize();

    // Uses the saved profile, or asks the server for a new one. Without internet the player plays on without being
    // known to the server.
    engine::Task<foundation::AsyncResult<>> ValidatePlayer();
    bool IsPlayerValidated() const { return validated; }  // true if the player has an id and a key for these services
    const LocalPlayerRts& Player() const;

    // Fails only if the server refuses. While the server can't be reached, the player can play, and the name is sent
    // later.
    void RegisterPlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                        foundation::Block<> onSuccess, foundation::FailBlock onFail);
    // Fails at once if the server doesn't know the player yet, or if the current time isn't known.
    void UpdatePlayerInfo(const std::string& nickname, const std::string& icon, const std::string& country,
                          foundation::Block<> onSuccess, foundation::FailBlock onFail);
    engine::Event<> OnPlayerInfoUpdate;

    // Sends changed points, crystals and badges, unless the player's id, his name on the server or the time isn't known
    // yet.
    void UpdatePlayerStats();
    bool IsActualStateUploaded() const;

    void SetActiveBadge(const framework::ActiveBadge& badge);
    void SetUnlockedBadges(const std::map<std::string, framework::PlayerBadge>& badges);

    static constexpr const char* SavedAs = "playerData";
    // The profile for the copy of the castle that services keep. It contains only the key for these services: whoever
    // runs them can read the copy, and could use other keys to play as this player elsewhere.
    engine::Json SavedForServices() const;
    // Adds the keys for other services to a copy that services have kept, before the copy replaces the save.
    void Complete(engine::Json& saved) const;

private:
    engine::Task<> MeetServer();
    void CompleteRegistration();
    bool Load();
    void Save() const;
    engine::Task<bool> TryRefusedKeys();
    void Begin(const framework::PlayerKey& key);
    void Send(foundation::Block<> onSuccess, foundation::FailBlock onFail);
    engine::Task<> Update(foundation::Block<> onSuccess, foundation::FailBlock onFail);
    engine::Task<> TellStats();
    engine::Task<> Recall();
    engine::Task<> AskAnew();
    void Introduce(PlayerData& mine) const;
    bool MayTell() const;

    PlayerKeys keys;
    bool validated = false;
    bool hasAsked = false;  // the first attempt to reach the server is over, with or without success
    bool isUnsure = false;  // the server may know the player by another name
    bool isTold = false;    // the stats that were sent last have arrived, or are on their way
    std::vector<engine::Subscription> subscriptions;
    engine::TaskList tasks;
    engine::TaskHandle askingAnew, tellingStats;
};

}  // namespace game
