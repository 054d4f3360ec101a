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

// Makes the player known to the game's server, and keeps what it says of him up to date: his name and face, his points
// and crystals.
class ServerPlayerManager : public Singleton<ServerPlayerManager> {
public:
    // Once, when the game starts. It goes on without an answer: the server is asked again until it has one.
    engine::Task<> Initialize();

    // Takes the saved profile, or asks for a new one. Without internet he plays on as nobody whom the server knows.
    engine::Task<foundation::AsyncResult<>> ValidatePlayer();
    bool IsPlayerValidated() const { return validated; }  // the server knows him
    const LocalPlayerRts& Player() const;

    // Fails only when the server refuses the name. While nobody can be reached, he plays, and it is told later.
    void RegisterPlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                        foundation::Block<> onSuccess, foundation::FailBlock onFail);
    // Fails before the player is validated, and while nobody knows what time it is.
    void UpdatePlayerInfo(const std::string& nickname, const std::string& icon, const std::string& country,
                          foundation::Block<> onSuccess, foundation::FailBlock onFail);
    engine::Event<> OnPlayerInfoUpdate;  // he has another name, face or country

    void UpdatePlayerStats();  // sends what has changed, unless both would fail
    bool IsActualStateUploaded() const;

    void SetActiveBadge(const framework::ActiveBadge& badge);
    void SetUnlockedBadges(const std::map<std::string, framework::PlayerBadge>& badges);

    static constexpr const char* SavedAs = "playerData";  // among the game's Saves
    // A copy of the castle lies at services. Whoever runs them can read it, and could be him elsewhere by his other
    // keys.
    engine::Json SavedForServices() const;
    void Complete(engine::Json& saved) const;  // such a copy takes the castle's place: the other keys are still here

private:
    engine::Task<> MeetServer();
    void CompleteRegistration();
    bool Load();  // false: these services have yet to give him a number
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
    bool hasAsked = false;  // once, whatever came of it
    bool isUnsure = false;  // the server may know him by another name than he does
    bool isTold = false;    // the server has heard of his last news, or hears of them now
    std::vector<engine::Subscription> ears;
    engine::TaskList tasks;
    engine::TaskHandle askingAnew, tellingStats;
};

}  // namespace game
