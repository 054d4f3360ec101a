#include "game/ui/battle/panel/Ware.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/players/PlayerController.h"
#include "game/players/Preparation.h"
#include "game/quests/QuestsManager.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

class SpawnWare final : public Ware {
public:
    SpawnWare(const ModelSpawnMapObject& model, const PlayerController& player) : model(model), player(player) {}

    std::int64_t Price() const override { return player.Shop.PriceOf(model); }
    NoSale WhyNot() const override { return player.Shop.WhyNot(model); }
    int NeedCastleLevel() const override { return player.UpgradeWorker()->NeedLevelToOpenUnit(model); }
    float CoolDown() const override {
        const Preparation* order = player.Shop.InWork(model);
        return order ? 1 - order->Progress() : 0;
    }
    bool Buy() override { return false; }

private:
    const ModelSpawnMapObject& model;
    const PlayerController& player;
};

class UpgradeWare final : public Ware {
public:
    UpgradeWare(const InfoUpgrade& upgrade, PlayerController& player) : upgrade(upgrade), player(player) {}

    std::int64_t Price() const override {
        const UpgradeLevel* next = player.UpgradeWorker()->TryGetNextUpgrade(upgrade);
        return next ? next->priceUpgrade : 0;
    }
    NoSale WhyNot() const override {
        if (player.UpgradeWorker()->GetStateUpgrade(upgrade).isMax)
            return NoSale::MaxCount;
        // The castle's age doesn't allow the next level. MaxCount: no later age does, either.
        if (player.Ages.CheckLockUpgradeByCastle(upgrade))
            return NeedCastleLevel() > player.CurrentAge().Id + 1 ? NoSale::LockedByCastle : NoSale::MaxCount;
        if (player.GetMoneyPlayer() < Price())
            return NoSale::NotEnoughMoney;
        return CoolDown() > 0 ? NoSale::CoolingDown : NoSale::None;
    }
    int NeedCastleLevel() const override {
        return player.UpgradeWorker()->NeedLevelToOpenUpgrade(upgrade, player.CurrentAge());
    }
    float CoolDown() const override {
        const auto left = static_cast<float>(ready - engine::Clock::Get().Time());
        return upgrade.coolDown > 0 ? std::clamp(left / upgrade.coolDown, 0.0f, 1.0f) : 0;
    }
    bool Buy() override {
        if (WhyNot() != NoSale::None)
            return false;
        player.UpgradeWorker()->AcceptUpgrade(
            upgrade, [](std::int64_t, std::int64_t) { return true; },
            [this](std::int64_t price, std::int64_t) { player.DecrementMoney(price); }, false);
        ready = engine::Clock::Get().Time() + upgrade.coolDown;
        QuestsManager::Get().AddProgress(QuestType::getBattleAnyUpgrade);
        QuestsManager::Get().AddProgress(QuestType::getBattleUpgradeInfo, {upgrade.idObject});
        return true;
    }

private:
    const InfoUpgrade& upgrade;
    PlayerController& player;
    double ready = 0;  // game time at which the next level can be bought
};

}  // namespace

std::unique_ptr<Ware> Ware::Of(const ModelMapObject& model, PlayerController& player) {
    if (const auto* upgrade = dynamic_cast<const InfoUpgrade*>(&model))
        return std::make_unique<UpgradeWare>(*upgrade, player);
    return std::make_unique<SpawnWare>(dynamic_cast<const ModelSpawnMapObject&>(model), player);
}

}  // namespace game
