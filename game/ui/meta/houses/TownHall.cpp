#include "game/ui/meta/houses/TownHall.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/translations/TextTable.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/MetaMoneyController.h"
#include "game/marketing/AnalyticManager.h"
#include "game/quests/QuestsManager.h"
#include "game/ui/meta/houses/PerkBonus.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

const ModelSpawnMapObject& CastleAmongRecords() {
    for (const auto& model : MainGameData::Get().unitsModel())
        if (const auto* castle = dynamic_cast<const ModelSpawnMapObject*>(model.get());
            castle && castle->categorySpawnObject == CategorySpawnObject::Castle)
            return *castle;
    throw engine::Error("no record of content/records/units is a castle");
}

UpgradeWorker& Levels() { return *P::Get().MenuUpgradeWorker; }

const LockUpgradesByLevelTownhall& RuleAt(int level) {
    const auto& rules = P::Get().config->Collections.LockUpgradesByLevelTownhall;
    const auto next = std::ranges::upper_bound(rules, level, {}, &LockUpgradesByLevelTownhall::LevelTownhall);
    return next == rules.begin() ? rules.front() : *(next - 1);
}

Purchase Sell(const UpgradeLevel& step, std::string refusal, std::function<void()> grant) {
    return {{{&MetaMoneyController::Get(), step.priceUpgrade}}, std::move(refusal), std::move(grant)};
}

const auto paid = [](std::int64_t, std::int64_t) { return true; };

}  // namespace

const std::array<TownHall::Strength, 5> TownHall::Strengths{{
    {UpgradableParam::HP, "TOWNHALL_PARAM_1", "sprites/icons/heart", "hp_castle", QuestType::getUpgradeCastleHealth},
    {UpgradableParam::Attack, "TOWNHALL_PARAM_2", "sprites/icons/sword", "attack_castle",
     QuestType::getUpgradeCastleDamage},
    {UpgradableParam::HpCave, "TOWNHALL_PARAM_5", "sprites/icons/hammer", nullptr, QuestType::getUpgradeCaveHealth},
    {UpgradableParam::HpWarehouse, "TOWNHALL_PARAM_6", "sprites/icons/sack", nullptr,
     QuestType::getUpgradeWarehouseHealth},
    {UpgradableParam::HpWorkers, "TOWNHALL_PARAM_7", "sprites/icons/worker", nullptr,
     QuestType::getUpgradeWorkerHealth},
}};

TownHall::TownHall() : castle(CastleAmongRecords()), upgrade(*castle.GetUpgrade()) {}

int TownHall::TownHallLevel() const { return Levels().GetStateUpgrade(upgrade).level + 1; }

bool TownHall::CheckMaxUpgradeTownhall() const {
    return !Levels().TryGetNextUpgrade(upgrade) ||
           TownHallLevel() >= std::ssize(P::Get().config->Collections.LockUpgradesByLevelTownhall);
}

std::string TownHall::CheckShowFirstLockButton() const {
    const bool isNeeded = TownHallLevel() > 1 || std::ranges::any_of(Strengths, [this](const Strength& strength) {
                              return !CheckLockByTownHall(strength).empty();
                          });
    return isNeeded ? "" : engine::TextTable::Get().Find("TAWNHALL_UPGRADE_BLOCK");
}

Purchase TownHall::UpgradeCastle() const {
    if (CheckMaxUpgradeTownhall())
        return {{}, engine::TextTable::Get().Find("MAX_UPGRADE")};
    return Sell(*Levels().TryGetNextUpgrade(upgrade), CheckShowFirstLockButton(), [&upgrade = upgrade] {
        Levels().AcceptUpgrade(upgrade, paid, nullptr, false);
        AnalyticManager::Get().SendUpgradeTownhallAnalytics(upgrade);
    });
}

int TownHall::Level(const Strength& strength) const {
    return Levels().GetStateUpgradeProperty(upgrade, strength.param).level + 1;
}

float TownHall::Value(const Strength& strength) const {
    const float own = Levels().GetPropertyDataByName(castle.idObject, strength.param).GetValueFloat();
    return own * (1 + CalcValuePerk(strength.perk));
}

std::optional<float> TownHall::NextValue(const Strength& strength) const {
    float next = 0;
    if (!Levels().TryGetFuturePropertyValue(castle.idObject, strength.param, next))
        return {};
    return next * (1 + CalcValuePerk(strength.perk));
}

std::string TownHall::CheckLockByTownHall(const Strength& strength) const {
    const LockUpgradesByLevelTownhall& rule = RuleAt(TownHallLevel());
    if (rule.LevelTownhall < TownHallLevel() || Level(strength) < rule.LockLevel)
        return {};
    return engine::TextTable::Get().Find("NEED_LEVEL_TOWNHALL", {rule.LevelTownhall + 1});
}

Purchase TownHall::UpgradeParam(const Strength& strength) const {
    const UpgradeLevel* step = Levels().TryGetNextUpgradeForProperty(upgrade, strength.param);
    if (!step)
        return {{}, engine::TextTable::Get().Find("MAX_UPGRADE")};
    return Sell(*step, CheckLockByTownHall(strength), [&upgrade = upgrade, strength] {
        QuestsManager::Get().AddProgress(strength.quest);
        Levels().AcceptUpgradeOneProperty(upgrade, strength.param, paid, nullptr);
    });
}

}  // namespace game
