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

// A state of a state machine. `gameObject` is the object with the machine: a unit, or the controller of a computer
// opponent.
class FsmState {
public:
    virtual ~FsmState() = default;

    virtual void OnExit(engine::Object& gameObject) {}
    virtual void OnEnter(engine::Object& gameObject) {}
    virtual engine::Task<> UpdateState(engine::Object& gameObject) = 0;  // runs one step, which can take many frames

    void AddTransition(std::string toStateId, std::function<bool()> condition, int weight);
    const std::string* ReturnTransitionStateId();  // asked after each step; null: the state stays active

    std::string Name;
    IRootStateAI* RootStateAi = nullptr;
    bool AllByOrder = false;  // true: the transitions take turns to be checked
    std::map<std::string, float> FsmParams;

private:
    void Sort();

    std::vector<Transition> transitions;
    // The transition with the weight alwaysFirst, which doesn't wait for its turn. Ignored if AllByOrder is false.
    std::optional<Transition> always;
    std::size_t turn = 0;
    bool isSorted = false;
};

}  // namespace game
