#include "game/ai/workers/CraftGoldState.h"

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "game/map/Cave.h"
#include "game/units/worker/Worker.h"

namespace game {

void CraftGoldState::OnEnter(engine::Object& gameObject) {
    WorkerState::OnEnter(gameObject);
    Root().IsMoveToCastle = Root().IsFindCaveState = false;
}

engine::Task<> CraftGoldState::UpdateState(engine::Object&) {
    if (IsInterrupted())
        co_return;
    const engine::Ref<Cave> cave = Worker()->CurrentCave();
    const double end = engine::Clock::Get().Time() + Worker()->TimeCraft();
    co_await engine::Until([&] {
        return IsInterrupted() || !cave || cave != Worker()->CurrentCave() ||
               engine::Clock::IsOver(end, engine::Clock::Get().Time());
    });
    if (IsInterrupted() || !cave)
        co_return;
    if (cave != Worker()->CurrentCave()) {
        Root().IsFindCaveState = true;  // he was sent to another mine
        co_return;
    }
    Worker()->Bag = Worker()->CraftGold();
    Root().IsMoveToCastle = true;
    cave->DecrementGold(Worker()->Bag);  // this may destroy the mine
}

}  // namespace game
