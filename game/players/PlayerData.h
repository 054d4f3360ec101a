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

// Who somebody is in a battle, and what he brings to it.
class PlayerData {
public:
    static constexpr int DefaultMinRating = 100;

    static std::shared_ptr<PlayerData> GetMyPlayerData();  // one for the whole run, brought up to date by each call
    static engine::Event<PlayerData&>& OnMyPlayerData();  // inside it: his clan and the arena add what they know of him
    static std::shared_ptr<PlayerData> CreateStandardPlayerDataAI(game::Deck deck = {});
    static std::shared_ptr<PlayerData> CreateGeneratedPlayerDataAI(game::Deck deck = {});  // like a real player
    bool IsLocalPlayerData() const;

    // As it travels between devices. What does not fit is refused whole: none, and a warning in the log.
    static engine::Values PlayerDataToObjectArray(const PlayerData* data);
    static std::shared_ptr<PlayerData> PlayerDataFromObjectArray(const engine::Values& values);

    int CoreId = -1;  // never sent to others
    std::string Id;   // the services know the other player of a duel by it; older games don't tell theirs
    static constexpr const char* DefaultName = "Player";
    std::string Name = DefaultName, ClanName;
    std::string ShownName() const;  // who hasn't chosen one has it in the player's language
    int League = 0;
    int AvatarId = -1;  // -1: the usual one
    engine::Asset<engine::Sprite> GetAvatarSprite() const;
    game::Deck Deck;
    FakeSaveForUpgradeWorker Upgrades;  // the levels of all his upgrades
    std::vector<std::shared_ptr<IPerk>> Perks;

    int Rating() const { return rating; }
    void SetRating(int value);  // never below the arena's least one

private:
    int rating = DefaultMinRating;
};

}  // namespace game
