#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {

// The worker digs in his mine until his bag is full.
class CraftGoldState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;
};

}  // namespace game
