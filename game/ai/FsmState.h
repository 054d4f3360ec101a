#pragma once

#include <map>
#include <string>

#include "engine/core/Task.h"

namespace engine {
class Object;
}

namespace game {
class IRootStateAI;

// One way to behave. `gameObject` carries the machine: a unit, or the controller of a computer opponent.
class FsmState {
public:
    virtual ~FsmState() = default;

    virtual void OnExit(engine::Object& gameObject) {}
    virtual void OnEnter(engine::Object& gameObject) {}
    virtual engine::Task<> UpdateState(engine::Object& gameObject) = 0;  // one step, which may take many frames

    std::string Name;
    IRootStateAI* RootStateAi = nullptr;
    bool AllByOrder = false;
    std::map<std::string, float> FsmParams;
};

}  // namespace game
