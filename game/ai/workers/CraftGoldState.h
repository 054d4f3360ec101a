#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {

// Digs in his cave until his bag is full.
class CraftGoldState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;
};

}  // namespace game
