#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace game {

enum class PlayerSpawnOrder { Order, Random, Manual };           // who takes which seat of the preset
enum class MapPointerType { Cleanup, Survival, Mining, Siege };  // what kind of battle the campaign map announces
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

// Whose castle it is.
class Lord {
public:
    void Describe(engine::Archive& archive);

    std::string NameKey;
    int AvatarId = 0;  // his face
};

// A battle that can be fought, and what it brings.
class MetaCastle {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;  // in its list
    std::int64_t MapId = 0;
    std::string Map() const { return "templates/maps/content_" + std::to_string(MapId); }
    int SpawnPresetId = 0;
    PlayerSpawnOrder SpawnOrder = PlayerSpawnOrder::Order;
    MapPointerType Type = MapPointerType::Cleanup;
    int LocationId = 0;
    std::int64_t MetaCastleLevel = 0;
    std::string DescriptionKey;
    std::vector<std::string> EndTarget;  // how it is won: a target's name, and after each ":" a value for it
    std::int64_t StartMoneyPlayer = 0;
    std::int64_t StartMoneyAI = 0;
    std::vector<std::int64_t> CavesCapacity;  // gold of the caves that the map numbers
    std::vector<std::int64_t> Units;          // the computer's
    std::vector<std::int64_t> TowersModel;
    std::vector<Lord> Lords;                          // the computers, in the order of their seats
    int LevelUnits = 0;                               // of the computer's units; 0: as the player is
    std::vector<RewriteLevel> RewriteLevelUnits;      // those of other levels
    std::vector<std::int64_t> NotSpawnFromLeftPanel;  // what the player cannot buy here
    std::int64_t WaveToOpen = 0;
    std::int64_t RewardGold = 0;
    std::int64_t RewardCrystal = 0;
    std::int64_t RewardPerk = 0;  // upgrade points
    int BattlePassExperience = 0;
    std::vector<RewardUnit> RewardUnits;
    std::int64_t ChestId = 0;       // opened at once; 0: none
    std::int64_t MetaChestId = 0;   // goes to a slot of the menu
    std::int64_t MapCountdown = 0;  // seconds until the next battle of the campaign
};

// "castles.json": every battle that the game can set up.
class CastlesConfig {
public:
    void Describe(engine::Archive& archive);
    void Check() const;  // throws when a battle could not begin
    void LayOver(const CastlesConfig& shipped);

    const std::vector<MetaCastle>& GetConfigsByType(CastleConfigType configType) const;

    std::vector<MetaCastle> MetaCastles;  // the campaign
    std::vector<MetaCastle> Arenas;
    std::vector<MetaCastle> Tutorials;  // in the order in which they are played
};

}  // namespace game
