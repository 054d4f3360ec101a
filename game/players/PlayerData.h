#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/rooms/Value.h"
#include "game/players/Deck.h"
#include "game/progress/FakeSaveForUpgradeWorker.h"

namespace engine {
struct Sprite;
}

namespace game {
class IPerk;

// A player's identity in a battle, and what the player brings to it.
class PlayerData {
public:
    static constexpr int DefaultMinRating = 100;

    static std::shared_ptr<PlayerData> GetMyPlayerData();  // always the same object; each call updates it
    // Raised by GetMyPlayerData. Other code then fills in the name, the clan and the league.
    static engine::Event<PlayerData&>& OnMyPlayerData();
    static std::shared_ptr<PlayerData> CreateStandardPlayerDataAI(game::Deck deck = {});
    static std::shared_ptr<PlayerData> CreateGeneratedPlayerDataAI(game::Deck deck = {});  // looks like a real player
    void SetOpponentFace(int wanted);  // takes the next picture if the player himself has the wanted one
    bool IsLocalPlayerData() const;

    // The form in which the data is sent to other devices. Reading invalid values returns null and logs a warning.
    static engine::Values PlayerDataToObjectArray(const PlayerData* data);
    static std::shared_ptr<PlayerData> PlayerDataFromObjectArray(const engine::Values& values);

    int CoreId = -1;  // not used
    // The id at the services. Set only for players on another device; older versions of the game don't send it.
    std::string Id;
    static constexpr const char* DefaultName = "Player";
    std::string Name = DefaultName, ClanName;
    std::string ShownName() const;
    int League = 0;
    int AvatarId = -1;  // -1: the default picture
    engine::Asset<engine::Sprite> GetAvatarSprite() const;
    game::Deck Deck;
    FakeSaveForUpgradeWorker Upgrades;
    std::vector<std::shared_ptr<IPerk>> Perks;

    int Rating() const { return rating; }
    void SetRating(int value);

private:
    int rating = DefaultMinRating;
};

}  // namespace game
