#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "game/data/units/PropertyData.h"
#include "game/data/units/UpgradeLevel.h"
#include "game/units/UpgradePayment.h"

namespace game {
class CastleAgesModel;
class IBaseSaves;
class InfoUpgrade;
class ModelMapObject;

// The state of an upgrade, or of one of its properties.
class StateUpgrade {
public:
    int level = 0;  // the number of steps taken, so upgradeParam[level] is the next one
    // The level that was read from the save. If published data now has fewer steps, `level` is lower. The save keeps
    // the higher one, because the missing steps may return.
    int reached = 0;
    bool isMax = false;
    int idUpgrade = 0;
    // Only for upgrades whose properties rise one by one.
    std::map<UpgradableParam, StateUpgrade> levelsForEachProperty;
};

class UpgradeWorker {
public:
    // isSaveValues: new levels are saved, as only the menu's worker does. restoreSave: the levels to begin with.
    // Without it, the menu's worker begins with the saved levels, and all others begin with 0.
    UpgradeWorker(bool isSaveValues, std::string saveKey, const IBaseSaves* restoreSave = nullptr);

    // 0 if the record doesn't have the value.
    const PropertyData& GetPropertyDataByName(int idUnit, UpgradableParam name) const;
    const PropertyData& GetRewritePropertyDataByName(int spawnId, UpgradableParam name) const;
    // Overrides values of a single object on the map. Throws an error if called twice for the same object.
    void RewriteUpgradableParam(int spawnId, const std::vector<PropertyData>& upgradableParam);
    // Sets `futureValue` to the value after the next step. False: there is no next step.
    bool TryGetFuturePropertyValue(int idUnit, UpgradableParam name, float& futureValue) const;

    const StateUpgrade& GetStateUpgrade(const InfoUpgrade& upgrade) const;
    const StateUpgrade& GetStateUpgradeProperty(const InfoUpgrade& upgrade, UpgradableParam param) const;
    const UpgradeLevel* TryGetUpgradeForLevel(const InfoUpgrade& upgrade, int level) const;  // null after the last step
    const UpgradeLevel* TryGetNextUpgrade(const InfoUpgrade& upgrade) const;
    const UpgradeLevel* TryGetNextUpgradeForProperty(const InfoUpgrade& upgrade, UpgradableParam param) const;
    bool IsContainsPropertyInUpgrade(const InfoUpgrade& upgrade, UpgradableParam name) const;

    // Takes the next step, if there is one and `condition` accepts its price; `onSuccess` then pays. If `isFast` is
    // set, UpdateComplete isn't raised, and the caller must save. If the upgrade's properties rise one by one, only the
    // upgrade's level rises here, and no property improves.
    void AcceptUpgrade(const InfoUpgrade& upgrade, const ConditionMoney& condition, const DecrementMoney& onSuccess,
                       bool isFast);
    void AcceptUpgradeOneProperty(const InfoUpgrade& upgrade, UpgradableParam propertyUpgrade,
                                  const ConditionMoney& condition, const DecrementMoney& onSuccess);
    void UpgradeMultiLevels(int levels, const InfoUpgrade& upgrade, bool isFast);  // costs nothing
    void UpgradeToLevel(int targetLevel, const InfoUpgrade& upgrade, bool isFast);
    void IncrementLevelUpgrade(const InfoUpgrade& upgrade);  // only raises the level: no values improve
    void IncrementLevelUpgradeProperty(const InfoUpgrade& upgrade, UpgradableParam upgradableParam);
    // Limits the level to the number of steps. True: no step is left.
    static bool ValidateMaxLevel(StateUpgrade& stateUpgrade, const InfoUpgrade& infoUpgrade);
    void SaveState(IBaseSaves& saves) const;
    engine::Event<const InfoUpgrade&> UpdateComplete;

    bool CheckLockUnitOrBuildInAge(const ModelMapObject& unit, const CastleAgesModel& castleAge) const;
    bool CheckLockUpgradeInAge(const InfoUpgrade& upgrade, const CastleAgesModel& castleAge) const;
    int NeedLevelToOpenUnit(const ModelMapObject& unit) const;  // the castle's age that unlocks it; the first is 1
    int NeedLevelToOpenUpgrade(const InfoUpgrade& upgrade, const CastleAgesModel& castleAge) const;

private:
    using Properties = std::map<UpgradableParam, PropertyData>;

    void Restore(const InfoUpgrade& upgrade, const IBaseSaves* saves);
    StateUpgrade& StateOf(const InfoUpgrade& upgrade);
    void Apply(const InfoUpgrade& upgrade, const PropertyData& amount);
    std::string KeyOf(const StateUpgrade& state) const;
    std::string KeyOf(const StateUpgrade& state, UpgradableParam param) const;

    std::map<int, Properties> properties;         // by the id of the unit's or building's record
    std::map<int, Properties> rewriteProperties;  // by spawn id
    std::vector<StateUpgrade> stateUpgrades;
    bool isSaveValues;
    std::string saveKey;
};

}  // namespace game
