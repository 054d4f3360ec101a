#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace game {

enum class AllStateUnit { Build, Craft, Move, Attack, Idle };

class StateData {
public:
    void Describe(engine::Archive& archive);

    engine::Ref<engine::Object> stateObj;
    AllStateUnit stateType = AllStateUnit::Idle;
};

// The sign above a worker that tells what he does.
class StateUnit : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override { DisableAllStates(); }

    void ShowState(AllStateUnit stateType);
    void DisableAllStates();
    AllStateUnit CurrentState() const { return currentState; }

private:
    std::vector<StateData> states;
    AllStateUnit currentState = AllStateUnit::Idle;
};

}  // namespace game
