/*
 * Runs the waves of a gate as one chain of tasks: SpawnCycle waits for the start and for each
 * wave's time, SpawnWave goes through the wave's groups, and SpawnUnits creates them and gives
 * them their goal. Each step waits for the one before, so waves and groups never overlap.
 * SetAllParameters must have set wavesData before OnInitComplete, which otherwise starts nothing.
 */
#include "game/map/SpawnUnitPoint.h"

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/battle/Opponent.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/SpawnPointWavesData.h"
#include "game/players/PlayerController.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/AlwaysMoveToAttackTarget.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

using engine::Vec3;

namespace {

// Offsets from the gate. For a gate at (10, 10), units appear at (11.5, 11.5) and first walk to
// (12, 12).
const Vec3 inFront{1.5f, 1.5f}, firstSteps{2, 2};
constexpr float secondsBetweenUnits = 0.05f;

}  // namespace

void SpawnUnitPoint::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("attackTargetType", attackTargetType)("delaySpawn", delaySpawn);
}

void SpawnUnitPoint::SetAllParameters(const UpgradeWorker& worker, bool isUpdateParameter) {
    MapObject::SetAllParameters(worker, isUpdateParameter);
    wavesData =
        worker.GetRewritePropertyDataByName(spawnId, UpgradableParam::Waves).GetCustomObject<SpawnPointWavesData>();
}

void SpawnUnitPoint::OnInitComplete() {
    MapObject::OnInitComplete();
    upgradeWorker = std::make_shared<UpgradeWorker>(false, "spawn_point_upg");
    if (wavesData && AttachedPlayerController->IsPlayedHere())
        Start(SpawnCycle());
}

engine::Task<> SpawnUnitPoint::SpawnCycle() {
    if (delaySpawn > 0)
        co_await engine::Seconds(delaySpawn);
    // The clock of the waves starts only after both the delay and this wait.
    co_await engine::Until([this] { return HasAwaitedBuilding(); });
    const double begin = engine::Clock::Get().Time();
    for (const Wave& wave : wavesData->waves) {
        const auto passed = static_cast<float>(engine::Clock::Get().Time() - begin);
        // exitTime counts from `begin`, not from the wave before. With times 10 and 25 and a first
        // wave that takes 3 seconds to come out, the second waits 12 seconds. A wave whose time
        // has already passed starts at once.
        if (passed < wave.exitTime)
            co_await engine::Seconds(wave.exitTime - passed);
        co_await SpawnWave(wave);
    }
}

bool SpawnUnitPoint::HasAwaitedBuilding() const {
    const Member* enemy = OpponentOf(AttachedPlayerController->Member.get());
    // Without a name there is nothing to wait for. With one, a missing enemy or controller counts
    // as not built yet, so the waves keep waiting.
    return wavesData->awaitedBuilding.empty() ||
           (enemy && enemy->PlayerController &&
            enemy->PlayerController->GetCountsObject(wavesData->awaitedBuilding) > 0);
}

engine::Task<> SpawnUnitPoint::SpawnWave(const Wave& wave) {
    for (const UnitWaveDesc& units : wave.units)
        co_await SpawnUnits(units);
}

engine::Task<> SpawnUnitPoint::SpawnUnits(const UnitWaveDesc& units) {
    const auto* model = dynamic_cast<const ModelSpawnMapObject*>(MainGameData::Get().GetModelFromName(units.unitModel));
    // A name that gives no model that can be spawned skips this group only; the wave goes on.
    if (!model)
        co_return;
    // Data counts levels from 1, so level 1 asks for 0 upgrades.
    if (const InfoUpgrade* upgrade = model->GetUpgrade())
        upgradeWorker->UpgradeToLevel(units.level - 1, *upgrade, true);

    // The owner is checked before each spawn, because it may disappear during the pause in the
    // loop.
    for (int i = 0; i < units.count && AttachedPlayerController; ++i) {
        // Set again for each unit, because another gate of the same owner may have moved these points meanwhile.
        AttachedPlayerController->SpawnPoint.front()->SetPosition(Position() + inFront);
        AttachedPlayerController->PointToFirstMove.front()->SetPosition(Position() + firstSteps);
        auto* first = dynamic_cast<FightUnit*>(&AttachedPlayerController->SpawnObject(*model));
        // One spawn can bring a whole squad, so `count` is the number of spawns, not of fighters.
        // The shared pointer keeps the squad through the pause below.
        const std::shared_ptr<Squad> squad = first ? first->Squad : nullptr;
        if (squad)
            for (const engine::Ref<FightUnit>& unit : squad->Units)
                unit->OwnUpgradeWorker = upgradeWorker;
        co_await engine::Seconds(secondsBetweenUnits);

        // Looked up again after each pause, since the enemy's first castle may have changed.
        // Without a goal, these units get no order, but the loop goes on.
        MapObject* goal = TargetOfWaves();
        if (!squad || !goal)
            continue;
        for (const engine::Ref<FightUnit>& unit : squad->Units) {
            // A unit may have died during the pause.
            if (!unit)
                continue;
            auto* order = attackTargetType == AttackTargetType::Point ? unit->Owner()->Add<AlwaysMoveToPointTarget>()
                                                                      : unit->Owner()->Add<AlwaysMoveToAttackTarget>();
            order->Target = goal;
        }
    }
}

MapObject* SpawnUnitPoint::TargetOfWaves() const {
    if (attackTargetType == AttackTargetType::Point)
        return target.Get();
    const Member* enemy = OpponentOf(AttachedPlayerController->Member.get());
    return enemy && enemy->PlayerController ? enemy->PlayerController->FirstCastle() : nullptr;
}

}  // namespace game
