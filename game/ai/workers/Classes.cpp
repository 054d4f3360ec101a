#include "game/ai/workers/Classes.h"

#include "engine/base/Classes.h"
#include "game/ai/ConAsks.h"
#include "game/ai/ConditionsAndStates.h"
#include "game/ai/workers/BuildingState.h"
#include "game/ai/workers/CraftGoldState.h"
#include "game/ai/workers/FindObjForCraftState.h"
#include "game/ai/workers/MoveToBuildState.h"
#include "game/ai/workers/MoveToCastleState.h"
#include "game/ai/workers/MoveToCraftState.h"
#include "game/ai/workers/WorkerIdleState.h"
#include "game/units/worker/Worker.h"

namespace game {

namespace {

using Root = WorkerRootState&;
template <bool (*holds)(Root root)>
using Con = ConAsks<WorkerRootState, holds>;

using ConIsBuilding = Con<[](Root root) { return root.IsBuildingComplete; }>;
using ConNotNullCurrentCave = Con<[](Root root) { return root.Worker && root.Worker->CurrentCave(); }>;
using ConNullCurrentCave = Con<[](Root root) { return !root.Worker || !root.Worker->CurrentCave(); }>;
using ConWorkerCommandBuild = Con<[](Root root) { return root.Worker && root.Worker->CommandBuild; }>;
using ConWorkerCraftGold = Con<[](Root root) { return root.IsCraftGold; }>;
using ConWorkerFindCave = Con<[](Root root) { return root.IsFindCaveState; }>;
using ConWorkerStartBuild = Con<[](Root root) { return root.IsStartBuild; }>;
using ConWorkerStopBuild = Con<[](Root root) { return root.Worker && !root.Worker->CurrBuild(); }>;
using ConWorkerMoveToCastle = Con<[](Root root) { return root.IsMoveToCastle; }>;
using ConWorkerMoveByPlayer = Con<[](Root root) { return root.Worker && root.Worker->IsObeying(); }>;
using ConWorkerNotMoveByPlayer =
    Con<[](Root root) { return root.Worker && (!root.Worker->IsObeying() || !root.Worker->IsLocal()); }>;
using ConWorkerCancelBuild = Con<[](Root root) { return root.IsCancelBuild; }>;

}  // namespace

void RegisterWorkerMind() {
    engine::Classes::Get()
        .Add<WorkerRootState, IRootStateAI>("WorkerRootState")
        .Add<BuildingState, FsmState>("BuildingState")
        .Add<CraftGoldState, FsmState>("CraftGoldState")
        .Add<FindObjForCraftState, FsmState>("FindObjForCraftState")
        .Add<MoveToBuildState, FsmState>("MoveToBuildState")
        .Add<MoveToCastleState, FsmState>("MoveToCastleState")
        .Add<MoveToCraftState, FsmState>("MoveToCraftState")
        .Add<WorkerIdleState, FsmState>("WorkerIdleState");
}

void AddWorkerConditions(ConditionsAndStates& conditions) {
    conditions.Add<ConIsBuilding>("complete building")
        .Add<ConNotNullCurrentCave>("exist cave")
        .Add<ConNullCurrentCave>("not exist cave")
        .Add<ConWorkerCommandBuild>("command build")
        .Add<ConWorkerCraftGold>("is craft gold")
        .Add<ConWorkerFindCave>("cave is finding")
        .Add<ConWorkerStartBuild>("worker start build")
        .Add<ConWorkerStopBuild>("worker stop build")
        .Add<ConWorkerMoveToCastle>("worker move to castle")
        .Add<ConWorkerMoveByPlayer>("worker move by player")
        .Add<ConWorkerNotMoveByPlayer>("worker not move by player")
        .Add<ConWorkerCancelBuild>("cancel build");
}

}  // namespace game
