#include "game/players/PlayerControllerAI.h"

#include <algorithm>
#include <numeric>

#include "engine/base/Random.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/FsmData.h"
#include "game/data/InfoUpgrade.h"
#include "game/data/MainGameData.h"
#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/players/PlayerData.h"
#include "game/units/MapObject.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

bool ForFree(std::int64_t, std::int64_t) { return true; }

}  // namespace

void PlayerControllerAI::OnInitialize() { AddMoney(BattleManager::CastleConfig().StartMoneyAI); }

std::shared_ptr<UpgradeWorker> PlayerControllerAI::CreateUpgradeWorker() const {
    return std::make_shared<game::UpgradeWorker>(false, "");
}

void PlayerControllerAI::AddGoldPerKill() { AddMoney(P::Get().config->Data.GoldPerKill); }
void PlayerControllerAI::AutoCraft() { AddMoney(P::Get().config->Data.CastleCraft); }

void PlayerControllerAI::OnInitializeSpawnPreset() {
    UpgradeDeck();
    UpgradeMetaCastle();
}

void PlayerControllerAI::UpgradeDeck() {
    for (const auto* cards : {&PlayerData().Deck.Units, &PlayerData().Deck.Towers})
        for (const Deck::Unit& card : *cards)
            if (const auto* model = MainGameData::Get().FindUnitOrBuildingModelById(card.Id))
                if (const InfoUpgrade* upgrade = model->GetUpgrade())
                    UpgradeWorker()->UpgradeToLevel(card.Level - 1, *upgrade, false);
}

// In the arena its castle is about as good as those of its enemies, in the campaign as the map says.
void PlayerControllerAI::UpgradeMetaCastle() {
    const MapObject* castle = FirstCastle();
    const auto* model = castle ? MainGameData::Get().FindUnitOrBuildingModelById(castle->idInConfig) : nullptr;
    const InfoUpgrade* upgrade = model ? model->GetUpgrade() : nullptr;
    if (!upgrade)
        return;

    int levels = static_cast<int>(BattleManager::CastleConfig().MetaCastleLevel);
    if (const auto& data = Member->BotFsmData; data && ArenaMode(BattleManager::Settings().GameMode)) {
        const std::vector<game::Member*> enemies = BattleManager::GetEnemyPlayers(*Member, false);
        const int sum = std::accumulate(enemies.begin(), enemies.end(), 0, [&](int levelsSoFar, const auto* enemy) {
            return levelsSoFar + enemy->PlayerController->UpgradeWorker()->GetStateUpgrade(*upgrade).level;
        });
        const int average = sum / std::max(static_cast<int>(enemies.size()), 1);
        levels = engine::Random::Get().Range(average + data->pvpCpuLevelMetaCastleMin,
                                             average + data->pvpCpuLevelMetaCastleMax + 1);
    }
    for (; levels > 0; --levels) {
        const UpgradeLevel* next = UpgradeWorker()->TryGetNextUpgrade(*upgrade);
        UpgradeWorker()->AcceptUpgrade(*upgrade, ForFree, nullptr, false);
        if (next && upgrade->isUpgradeByOneProperty)
            for (const PropertyData& property : next->upgradeProperties)
                UpgradeWorker()->AcceptUpgradeOneProperty(*upgrade, property.upgradableParam, ForFree, nullptr);
    }
}

MapObject* PlayerControllerAI::GetRandomVisibleBuilding() const {
    int left = engine::Random::Get().Range(0, GetCountVisibleEnemiesBuildings());
    for (const engine::Ref<MapObject>& building : visibleEnemyBuildings.All())
        if (building && left-- == 0)
            return building.Get();
    return nullptr;
}

}  // namespace game
