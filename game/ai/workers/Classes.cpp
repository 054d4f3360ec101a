#include "game/ai/workers/Classes.h"

#include <memory>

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
    using Root = const WorkerRootState&;
    const struct {
        const char* name;
        bool (*holds)(Root root);
    } all[] = {
        {"exist cave", [](Root root) { return root.Worker && root.Worker->CurrentCave(); }},
        {"not exist cave", [](Root root) { return !root.Worker || !root.Worker->CurrentCave(); }},
        {"is craft gold", [](Root root) { return root.IsCraftGold; }},
        {"worker move to castle", [](Root root) { return root.IsMoveToCastle; }},
        {"cave is finding", [](Root root) { return root.IsFindCaveState; }},
        {"worker move by player", [](Root root) { return root.Worker && root.Worker->IsObeying(); }},
        {"worker not move by player",
         [](Root root) { return root.Worker && (!root.Worker->IsObeying() || !root.Worker->IsLocal()); }},
        {"command build", [](Root root) { return root.Worker && root.Worker->CommandBuild; }},
        {"worker start build", [](Root root) { return root.IsStartBuild; }},
        {"cancel build", [](Root root) { return root.IsCancelBuild; }},
        {"complete building", [](Root root) { return root.IsBuildingComplete; }},
        {"worker stop build", [](Root root) { return root.Worker && !root.Worker->CurrBuild(); }},
    };
    for (const auto& condition : all)
        conditions.Add(condition.name, std::make_unique<ConAsks<WorkerRootState>>(*condition.holds));
}

}  // namespace game
