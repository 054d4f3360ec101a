#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace game {

enum class PlayerSpawnOrder { Order, Random, Manual };  // how players are assigned to the seats of the preset
enum class MapPointerType { Cleanup, Survival, Mining, Siege };
enum class CastleConfigType { Campaign, Arena, Tutorial };

class RewardUnit {
public:
    void Describe(engine::Archive& archive);

    std::int64_t IdUnit = 0;
    std::int64_t CountCards = 0;
};

class RewriteLevel {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;
    int Level = 0;
};

class Lord {
public:
    void Describe(engine::Archive& archive);

    std::string NameKey;
    int AvatarId = 0;
};

// The definition of a battle and its rewards.
class MetaCastle {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;  // unique within its list
    std::int64_t MapId = 0;
    std::string Map() const { return "templates/maps/content_" + std::to_string(MapId); }
    int SpawnPresetId = 0;
    PlayerSpawnOrder SpawnOrder = PlayerSpawnOrder::Order;
    MapPointerType Type = MapPointerType::Cleanup;
    int LocationId = 0;
    std::int64_t MetaCastleLevel = 0;
    std::string DescriptionKey;
    std::vector<std::string> EndTarget;  // the battle's goals, such as "collect_gold:800"
    std::int64_t StartMoneyPlayer = 0;
    std::int64_t StartMoneyAI = 0;
    std::vector<std::int64_t> CavesCapacity;  // gold at the mine sites, by PlaceForCave::idCapacity
    std::vector<std::int64_t> Units;          // ids of the cards from which the computer chooses its units
    std::vector<std::int64_t> TowersModel;
    std::vector<Lord> Lords;                          // the computer players, in the order of their seats
    int LevelUnits = 0;                               // level of the computer's units; 0: similar to the player's
    std::vector<RewriteLevel> RewriteLevelUnits;      // single units whose level isn't LevelUnits
    std::vector<std::int64_t> NotSpawnFromLeftPanel;  // cards that the player can't buy in this battle
    std::int64_t WaveToOpen = 0;
    std::int64_t RewardGold = 0;
    std::int64_t RewardCrystal = 0;
    std::int64_t RewardPerk = 0;  // points for buying perks
    int BattlePassExperience = 0;
    std::vector<RewardUnit> RewardUnits;
    std::int64_t ChestId = 0;       // chest that is opened right after a victory; 0: none
    std::int64_t MetaChestId = 0;   // chest that goes to a slot in the menu
    std::int64_t MapCountdown = 0;  // after a victory: seconds until the player can attack the next castle
};

// "castles.json": all battles that the game can start.
class CastlesConfig {
public:
    void Describe(engine::Archive& archive);
    void Check() const;
    void LayOver(const CastlesConfig& shipped);

    const std::vector<MetaCastle>& GetConfigsByType(CastleConfigType configType) const;

    std::vector<MetaCastle> MetaCastles;
    std::vector<MetaCastle> Arenas;
    std::vector<MetaCastle> Tutorials;
};

}  // namespace game
