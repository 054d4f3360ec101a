#include "game/map/NeutralUnit.h"

#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"

namespace game {

void NeutralUnit::OnStart() { Start(FindUnit()); }

engine::Task<> NeutralUnit::FindUnit() {
    co_await engine::NextFrame();
    engine::Destroy(this);
}

}  // namespace game
