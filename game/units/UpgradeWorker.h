#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "game/data/units/PropertyData.h"
#include "game/data/units/UpgradeLevel.h"

namespace game {
class CastleAgesModel;
class IBaseSaves;
class InfoUpgrade;
class ModelMapObject;

// How far one upgrade, or one of its properties, has been taken.
class StateUpgrade {
public:
    int level = 0;    // the next step is upgradeParam[level]
    int reached = 0;  // and saved. There may have been more steps then, and there may be again
    bool isMax = false;
    int idUpgrade = 0;
    std::map<UpgradableParam, StateUpgrade> levelsForEachProperty;  // of those whose properties rise one by one
};

// What the units and buildings of one owner are worth after all his upgrades.
class UpgradeWorker {
public:
    using ConditionMoney = std::function<bool(std::int64_t price, std::int64_t priceUpgradeCard)>;
    using DecrementMoney = std::function<void(std::int64_t price, std::int64_t priceUpgradeCard)>;

    // Reads the levels from `restoreSave`, else from the player's own saves if it saves there, too. Only the menu's
    // worker saves: what happens in a battle stays in that battle.
    UpgradeWorker(bool isSaveValues, std::string saveKey, const IBaseSaves* restoreSave = nullptr);

    // What a record has not got reads as 0.
    const PropertyData& GetPropertyDataByName(int idUnit, UpgradableParam name) const;
    const PropertyData& GetRewritePropertyDataByName(int spawnId, UpgradableParam name) const;
    void RewriteUpgradableParam(int spawnId, const std::vector<PropertyData>& upgradableParam);  // once for each object
    bool TryGetFuturePropertyValue(int idUnit, UpgradableParam name, float& futureValue) const;  // after the next step

    const StateUpgrade& GetStateUpgrade(const InfoUpgrade& upgrade) const;
    const StateUpgrade& GetStateUpgradeProperty(const InfoUpgrade& upgrade, UpgradableParam param) const;
    const UpgradeLevel* TryGetUpgradeForLevel(const InfoUpgrade& upgrade, int level) const;  // none after the last step
    const UpgradeLevel* TryGetNextUpgrade(const InfoUpgrade& upgrade) const;
    const UpgradeLevel* TryGetNextUpgradeForProperty(const InfoUpgrade& upgrade, UpgradableParam param) const;
    bool IsContainsPropertyInUpgrade(const InfoUpgrade& upgrade, UpgradableParam name) const;

    // One step, if there is one and the condition agrees to its price. Then `onSuccess` pays. `isFast`: without notice,
    // and whoever asked saves. An upgrade whose properties rise one by one only counts its own level here.
    void AcceptUpgrade(const InfoUpgrade& upgrade, const ConditionMoney& condition, const DecrementMoney& onSuccess,
                       bool isFast);
    void AcceptUpgradeOneProperty(const InfoUpgrade& upgrade, UpgradableParam propertyUpgrade,
                                  const ConditionMoney& condition, const DecrementMoney& onSuccess);
    void UpgradeMultiLevels(int levels, const InfoUpgrade& upgrade, bool isFast);  // for free
    void UpgradeToLevel(int targetLevel, const InfoUpgrade& upgrade, bool isFast);
    void IncrementLevelUpgrade(const InfoUpgrade& upgrade);  // only counts: nobody gets better
    void IncrementLevelUpgradeProperty(const InfoUpgrade& upgrade, UpgradableParam upgradableParam);
    static bool ValidateMaxLevel(StateUpgrade& stateUpgrade, const InfoUpgrade& infoUpgrade);  // true: no more steps
    void SaveState(IBaseSaves& saves) const;
    engine::Event<const InfoUpgrade&> UpdateComplete;

    // What an age of the castle does not allow yet, and the castle's level that players are told to reach.
    bool CheckLockUnitOrBuildInAge(const ModelMapObject& unit, const CastleAgesModel& castleAge) const;
    bool CheckLockUpgradeInAge(const InfoUpgrade& upgrade, const CastleAgesModel& castleAge) const;
    int NeedLevelToOpenUnit(const ModelMapObject& unit) const;
    int NeedLevelToOpenUpgrade(const InfoUpgrade& upgrade, const CastleAgesModel& castleAge) const;

private:
    using Properties = std::map<UpgradableParam, PropertyData>;

    void Restore(const InfoUpgrade& upgrade, const IBaseSaves* saves);
    StateUpgrade& StateOf(const InfoUpgrade& upgrade);
    void Apply(const InfoUpgrade& upgrade, const PropertyData& amount);  // to all whom it makes better
    std::string KeyOf(const StateUpgrade& state) const;
    std::string KeyOf(const StateUpgrade& state, UpgradableParam param) const;

    std::map<int, Properties> properties;         // by id of the record
    std::map<int, Properties> rewriteProperties;  // by spawn id, of what a map has placed
    std::vector<StateUpgrade> stateUpgrades;
    bool isSaveValues;
    std::string saveKey;
};

}  // namespace game
