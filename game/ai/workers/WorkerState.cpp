#include "game/ai/workers/WorkerState.h"

#include "engine/base/Error.h"
#include "engine/objects/Object.h"
#include "game/units/worker/Worker.h"

namespace game {

void WorkerState::OnEnter(engine::Object& gameObject) {
    if (!dynamic_cast<WorkerRootState*>(RootStateAi))
        throw engine::Error(Name + ": worker is null! Its graph needs the rootClass WorkerRootState");
    if (!Root().Worker)
        Root().Worker = gameObject.Get<game::Worker>();
}

bool WorkerState::IsInterrupted() const {
    const game::Worker* worker = Worker();
    return !worker || worker->CommandBuild || worker->IsObeying();
}

}  // namespace game
