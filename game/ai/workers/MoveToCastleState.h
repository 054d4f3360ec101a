#pragma once

#include "game/ai/workers/WorkerState.h"
#include "game/units/moves/MoveTarget.h"

namespace game {

class MoveToCastleState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

private:
    MoveTarget ChooseStore() const;
};

}  // namespace game
