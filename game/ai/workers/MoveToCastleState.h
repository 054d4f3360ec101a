#pragma once

#include "game/ai/workers/WorkerState.h"
#include "game/units/moves/MoveTarget.h"

namespace game {

// The worker brings his gold to the castle or a warehouse, whichever is nearer.
class MoveToCastleState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

private:
    MoveTarget ChooseStore() const;
};

}  // namespace game
