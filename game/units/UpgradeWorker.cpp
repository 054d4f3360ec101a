#include "game/units/UpgradeWorker.h"

#include <algorithm>
#include <utility>

#include "engine/base/Enums.h"
#include "engine/base/Error.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/progress/Saves.h"

namespace game {

namespace {

const engine::EnumNames& Names() { return engine::EnumNames::Of<UpgradableParam>(); }

const PropertyData& Find(const std::map<int, std::map<UpgradableParam, PropertyData>>& tables, int id,
                         UpgradableParam name) {
    static const PropertyData none;
    const auto table = tables.find(id);
    if (table == tables.end())
        return none;
    const auto found = table->second.find(name);
    return found == table->second.end() ? none : found->second;
}

}  // namespace

UpgradeWorker::UpgradeWorker(bool isSaveValues, std::string saveKey, const IBaseSaves* restoreSave)
    : isSaveValues(isSaveValues), saveKey(std::move(saveKey)) {
    const MainGameData& data = MainGameData::Get();
    for (const auto& model : data.unitsModel())
        if (model->GetType() != TypeMapObject::Upgrade)
            if (const auto [table, isNew] = properties.try_emplace(model->idObject); isNew)
                for (const PropertyData& property : model->upgradableParam)
                    table->second.emplace(property.upgradableParam, property);

    const IBaseSaves* saves = restoreSave ? restoreSave : isSaveValues ? &Saves::Get() : nullptr;
    for (const ModelMapObject* model : data.ReturnListByType(TypeMapObject::Upgrade))
        Restore(static_cast<const InfoUpgrade&>(*model), saves);
}

void UpgradeWorker::Restore(const InfoUpgrade& upgrade, const IBaseSaves* saves) {
    StateUpgrade state;
    state.idUpgrade = upgrade.idObject;
    state.level = state.reached = saves ? std::max(saves->GetInt(KeyOf(state)), 0) : 0;
    ValidateMaxLevel(state, upgrade);
    if (upgrade.isUpgradeByOneProperty) {
        for (int i = 0; i < static_cast<int>(Names().All().size()); ++i) {
            const auto param = static_cast<UpgradableParam>(i);
            StateUpgrade& own = state.levelsForEachProperty[param];
            own.idUpgrade = upgrade.idObject;
            own.level = own.reached = saves ? std::max(saves->GetInt(KeyOf(state, param)), 0) : 0;
            ValidateMaxLevel(own, upgrade);
            for (int step = 0; step < own.level; ++step)
                Apply(upgrade, upgrade.upgradeParam[step].GetProperty(param));
        }
    } else if (!upgrade.fastUpgrade) {  // fast upgrades last for one battle
        for (int step = 0; step < state.level; ++step)
            for (const PropertyData& amount : upgrade.upgradeParam[step].upgradeProperties)
                Apply(upgrade, amount);
    }
    stateUpgrades.push_back(std::move(state));
}

bool UpgradeWorker::ValidateMaxLevel(StateUpgrade& stateUpgrade, const InfoUpgrade& infoUpgrade) {
    const int steps = static_cast<int>(infoUpgrade.upgradeParam.size());
    stateUpgrade.level = std::min(stateUpgrade.level, steps);
    stateUpgrade.isMax = stateUpgrade.level == steps;
    return stateUpgrade.isMax;
}

void UpgradeWorker::IncrementLevelUpgrade(const InfoUpgrade& upgrade) {
    StateUpgrade& state = StateOf(upgrade);
    ++state.level;
    ValidateMaxLevel(state, upgrade);
}

void UpgradeWorker::IncrementLevelUpgradeProperty(const InfoUpgrade& upgrade, UpgradableParam upgradableParam) {
    StateUpgrade& own = StateOf(upgrade).levelsForEachProperty.at(upgradableParam);
    ++own.level;
    ValidateMaxLevel(own, upgrade);
}

void UpgradeWorker::Apply(const InfoUpgrade& upgrade, const PropertyData& amount) {
    if (amount.GetValueFloat() == 0)
        return;
    for (const ObjectNameSerialize& name : upgrade.unitsUpgradeRef) {
        const ModelMapObject* model = MainGameData::Get().GetModelFromName(name);
        if (!model)
            throw engine::Error(upgrade.name + " upgrades " + name.NameObject() + ", which is not loaded");
        PropertyData& property = properties[model->idObject][amount.upgradableParam];
        property = {amount.upgradableParam,
                    PropertyData::ConvertFloatToString(property.GetValueFloat() + amount.GetValueFloat())};
    }
}

const PropertyData& UpgradeWorker::GetPropertyDataByName(int idUnit, UpgradableParam name) const {
    return Find(properties, idUnit, name);
}

const PropertyData& UpgradeWorker::GetRewritePropertyDataByName(int spawnId, UpgradableParam name) const {
    return Find(rewriteProperties, spawnId, name);
}

void UpgradeWorker::RewriteUpgradableParam(int spawnId, const std::vector<PropertyData>& upgradableParam) {
    const auto [table, isNew] = rewriteProperties.try_emplace(spawnId);
    if (!isNew)
        throw engine::Error("the object with spawn id " + std::to_string(spawnId) + " had its values set already");
    for (const PropertyData& property : upgradableParam)
        table->second.emplace(property.upgradableParam, property);
}

bool UpgradeWorker::TryGetFuturePropertyValue(int idUnit, UpgradableParam name, float& futureValue) const {
    futureValue = GetPropertyDataByName(idUnit, name).GetValueFloat();
    const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(idUnit);
    const InfoUpgrade* upgrade = model ? model->GetUpgrade() : nullptr;
    const UpgradeLevel* next = upgrade ? TryGetNextUpgradeForProperty(*upgrade, name) : nullptr;
    if (next)
        futureValue += next->GetProperty(name).GetValueFloat();
    return next;
}

const StateUpgrade& UpgradeWorker::GetStateUpgrade(const InfoUpgrade& upgrade) const {
    return const_cast<UpgradeWorker*>(this)->StateOf(upgrade);
}

StateUpgrade& UpgradeWorker::StateOf(const InfoUpgrade& upgrade) {
    const auto found = std::ranges::find(stateUpgrades, upgrade.idObject, &StateUpgrade::idUpgrade);
    if (found == stateUpgrades.end())
        throw engine::Error("the upgrade " + upgrade.name + " is missing in the list of upgrades");
    return *found;
}

const StateUpgrade& UpgradeWorker::GetStateUpgradeProperty(const InfoUpgrade& upgrade, UpgradableParam param) const {
    const StateUpgrade& state = GetStateUpgrade(upgrade);
    return upgrade.isUpgradeByOneProperty ? state.levelsForEachProperty.at(param) : state;
}

const UpgradeLevel* UpgradeWorker::TryGetUpgradeForLevel(const InfoUpgrade& upgrade, int level) const {
    return level < static_cast<int>(upgrade.upgradeParam.size()) ? &upgrade.upgradeParam[level] : nullptr;
}

const UpgradeLevel* UpgradeWorker::TryGetNextUpgrade(const InfoUpgrade& upgrade) const {
    return TryGetUpgradeForLevel(upgrade, GetStateUpgrade(upgrade).level);
}

const UpgradeLevel* UpgradeWorker::TryGetNextUpgradeForProperty(const InfoUpgrade& upgrade,
                                                                UpgradableParam param) const {
    return TryGetUpgradeForLevel(upgrade, GetStateUpgradeProperty(upgrade, param).level);
}

bool UpgradeWorker::IsContainsPropertyInUpgrade(const InfoUpgrade& upgrade, UpgradableParam name) const {
    const UpgradeLevel* next = TryGetNextUpgrade(upgrade);
    return next && FindProperty(next->upgradeProperties, name);
}

void UpgradeWorker::AcceptUpgrade(const InfoUpgrade& upgrade, const ConditionMoney& condition,
                                  const DecrementMoney& onSuccess, bool isFast) {
    const UpgradeLevel* step = TryGetNextUpgrade(upgrade);
    if (!step || !condition(step->priceUpgrade, step->priceUpgradeCard))
        return;
    if (!upgrade.isUpgradeByOneProperty)
        for (const PropertyData& amount : step->upgradeProperties)
            Apply(upgrade, amount);
    IncrementLevelUpgrade(upgrade);
    if (!isFast)
        UpdateComplete.Raise(upgrade);
    if (onSuccess)
        onSuccess(step->priceUpgrade, step->priceUpgradeCard);
    if (!isFast && !upgrade.fastUpgrade)
        SaveState(Saves::Get());  // the level and its payment must be saved together
}

void UpgradeWorker::AcceptUpgradeOneProperty(const InfoUpgrade& upgrade, UpgradableParam propertyUpgrade,
                                             const ConditionMoney& condition, const DecrementMoney& onSuccess) {
    if (!upgrade.isUpgradeByOneProperty)
        throw engine::Error("This upgrade \"" + upgrade.name + "\" is upgraded by default");
    const UpgradeLevel* step = TryGetNextUpgradeForProperty(upgrade, propertyUpgrade);
    if (!step || !condition(step->priceUpgrade, step->priceUpgradeCard))
        return;
    Apply(upgrade, step->GetProperty(propertyUpgrade));
    IncrementLevelUpgradeProperty(upgrade, propertyUpgrade);
    UpdateComplete.Raise(upgrade);
    if (onSuccess)
        onSuccess(step->priceUpgrade, step->priceUpgradeCard);
    SaveState(Saves::Get());
}

void UpgradeWorker::UpgradeMultiLevels(int levels, const InfoUpgrade& upgrade, bool isFast) {
    const auto free = [](std::int64_t, std::int64_t) { return true; };
    for (int i = 0; i < levels && TryGetNextUpgrade(upgrade); ++i)
        AcceptUpgrade(upgrade, free, nullptr, isFast);
    if (levels > 0 && isFast)
        SaveState(Saves::Get());
}

void UpgradeWorker::UpgradeToLevel(int targetLevel, const InfoUpgrade& upgrade, bool isFast) {
    UpgradeMultiLevels(targetLevel - GetStateUpgrade(upgrade).level, upgrade, isFast);
}

void UpgradeWorker::SaveState(IBaseSaves& saves) const {
    if (!isSaveValues)
        return;
    for (const StateUpgrade& state : stateUpgrades) {
        saves.PutInt(KeyOf(state), std::max(state.level, state.reached));
        for (const auto& [param, own] : state.levelsForEachProperty)
            saves.PutInt(KeyOf(state, param), std::max(own.level, own.reached));
    }
    saves.Save();
}

std::string UpgradeWorker::KeyOf(const StateUpgrade& state) const {
    return saveKey + "_upg_level_" + std::to_string(state.idUpgrade);
}

std::string UpgradeWorker::KeyOf(const StateUpgrade& state, UpgradableParam param) const {
    return saveKey + "_upg_level_prop_" + std::to_string(state.idUpgrade) + "_" + engine::NameOf(param);
}

bool UpgradeWorker::CheckLockUnitOrBuildInAge(const ModelMapObject& unit, const CastleAgesModel& castleAge) const {
    return std::ranges::find(castleAge.LockUnits, unit.idObject) != castleAge.LockUnits.end();
}

bool UpgradeWorker::CheckLockUpgradeInAge(const InfoUpgrade& upgrade, const CastleAgesModel& castleAge) const {
    return std::ranges::any_of(castleAge.LockUpgrade, [&](const LockUpgrade& lock) {
        return lock.IdUpgrade == upgrade.idObject && lock.MaxLevel <= GetStateUpgrade(upgrade).level;
    });
}

int UpgradeWorker::NeedLevelToOpenUnit(const ModelMapObject& unit) const {
    std::int64_t need = 1;
    for (const CastleAgesModel& age : P::Get().config->Collections.CastleAgesModel)
        if (CheckLockUnitOrBuildInAge(unit, age))
            need = age.Id + 2;
    return static_cast<int>(need);
}

int UpgradeWorker::NeedLevelToOpenUpgrade(const InfoUpgrade& upgrade, const CastleAgesModel& castleAge) const {
    const std::vector<CastleAgesModel>& ages = P::Get().config->Collections.CastleAgesModel;
    const auto opens = std::ranges::find_if(ages, [&](const CastleAgesModel& age) {
        return age.Id > castleAge.Id && !CheckLockUpgradeInAge(upgrade, age);
    });
    return opens == ages.end() ? 2 : static_cast<int>(opens->Id) + 1;
}

}  // namespace game
