#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/flow/FakeSaveForUpgradeWorker.h"
#include "game/players/Deck.h"

namespace game {
class IPerk;

// Who somebody is in a battle, and what he brings to it.
class PlayerData {
public:
    static constexpr int DefaultMinRating = 100;

    static std::shared_ptr<PlayerData> GetMyPlayerData();  // one for the whole run, brought up to date by each call
    static std::shared_ptr<PlayerData> CreateStandardPlayerDataAI(game::Deck deck = {});
    static std::shared_ptr<PlayerData> CreateGeneratedPlayerDataAI(game::Deck deck = {});  // like a real player
    bool IsLocalPlayerData() const;

    std::string Name = "Player", ClanName;
    int League = 0;
    int AvatarId = -1;  // -1: the usual one
    game::Deck Deck;
    FakeSaveForUpgradeWorker Upgrades;  // the levels of all his upgrades
    std::vector<std::shared_ptr<IPerk>> Perks;

    int Rating() const { return rating; }
    void SetRating(int value);  // never below the arena's least one

private:
    int rating = DefaultMinRating;
};

}  // namespace game
