/*
 * Registers the worker's root and states, and adds the conditions that ask about them under text
 * names. A condition is a type made from ConAsks, which takes either a flag of the root or a small
 * function as a template argument. That is why AddWorkerConditions can add them without creating
 * objects itself.
 */
#include "game/ai/workers/Classes.h"

#include "engine/base/AddAs.h"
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

using Root = WorkerRootState;
// Takes a pointer to a member of the root, so each flag gives a condition type of its own.
template <auto asked>
using Is = ConAsks<Root, asked>;
template <bool (*holds)(Root& root)>
using Con = ConAsks<Root, holds>;

using ConIsBuilding = Is<&Root::IsBuildingComplete>;
using ConNotNullCurrentCave = Con<[](Root& root) { return root.Worker && root.Worker->CurrentCave(); }>;
using ConNullCurrentCave = Con<[](Root& root) { return !root.Worker || !root.Worker->CurrentCave(); }>;
using ConWorkerCommandBuild = Con<[](Root& root) { return root.Worker && root.Worker->CommandBuild; }>;
using ConWorkerCraftGold = Is<&Root::IsCraftGold>;
using ConWorkerFindCave = Is<&Root::IsFindCaveState>;
using ConWorkerStartBuild = Is<&Root::IsStartBuild>;
using ConWorkerStopBuild = Con<[](Root& root) { return root.Worker && !root.Worker->CurrBuild(); }>;
using ConWorkerMoveToCastle = Is<&Root::IsMoveToCastle>;
using ConWorkerMoveByPlayer = Con<[](Root& root) { return root.Worker && root.Worker->IsObeying(); }>;
using ConWorkerNotMoveByPlayer =
    Con<[](Root& root) { return root.Worker && (!root.Worker->IsObeying() || !root.Worker->IsLocal()); }>;
using ConWorkerCancelBuild = Is<&Root::IsCancelBuild>;

}  // namespace

// A new worker state must be added to this list, because including its header doesn't register it.
void RegisterWorkerMind() {
    engine::AddAs<IRootStateAI, WorkerRootState>();
    engine::AddAs<FsmState, BuildingState, CraftGoldState, FindObjForCraftState, MoveToBuildState, MoveToCastleState,
                  MoveToCraftState, WorkerIdleState>();
}

// "worker move by player" and "worker not move by player" aren't opposites: both hold for an
// obeying worker that isn't local, and neither holds without a worker.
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
