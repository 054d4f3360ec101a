#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "game/ai/Transition.h"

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

    void AddTransition(std::string toStateId, std::function<bool()> condition, int weight);
    const std::string* ReturnTransitionStateId();  // where to go after a step; none: it stays

    std::string Name;
    IRootStateAI* RootStateAi = nullptr;
    bool AllByOrder = false;  // one transition is tried after each step, in turn
    std::map<std::string, float> FsmParams;

private:
    void Sort();

    std::vector<Transition> transitions;
    std::optional<Transition> always;  // tried before the one whose turn it is
    std::size_t turn = 0;
    bool isSorted = false;
};

}  // namespace game
