/*
 * Decides which transition a state takes after a step. The transitions are sorted by weight once,
 * at the first check, so they should all be added before it. Then either the first open one wins,
 * or they take turns, one for each call.
 */
#include "game/ai/FsmState.h"

#include <algorithm>
#include <functional>
#include <utility>

#include "engine/base/Error.h"

namespace game {

bool Transition::CheckCondition() const {
    // A missing condition is an error rather than a closed transition.
    if (!Condition)
        throw engine::Error("Condition is null");
    return Condition();
}

void FsmState::AddTransition(std::string toStateId, std::function<bool()> condition, int weight) {
    transitions.push_back({weight, std::move(toStateId), std::move(condition)});
}

const std::string* FsmState::ReturnTransitionStateId() {
    if (!isSorted && !transitions.empty())
        Sort();
    if (!AllByOrder) {
        // The list is sorted, so this is the open transition with the greatest weight.
        const auto open = std::ranges::find_if(transitions, &Transition::CheckCondition);
        return open == transitions.end() ? nullptr : &open->IdTransition;
    }
    if (always && always->CheckCondition())
        return &always->IdTransition;
    // Sort may have moved the only transition into always; the remainder below needs a size above
    // 0.
    if (transitions.empty())
        return nullptr;
    const Transition& next = transitions[turn];
    // The turn passes on even if the condition fails: three transitions are checked as 0, 1, 2, 0.
    turn = (turn + 1) % transitions.size();
    return next.CheckCondition() ? &next.IdTransition : nullptr;
}

void FsmState::Sort() {
    isSorted = true;
    // Transitions with the same weight keep their order.
    for (auto next = transitions.begin(); next != transitions.end(); ++next) {
        // An insertion sort, heaviest first: weights 1, 3, 2 become 3, 1, 2 and then 3, 2, 1.
        const auto place =
            std::ranges::upper_bound(transitions.begin(), next, next->Weight, std::greater(), &Transition::Weight);
        std::rotate(place, next, next + 1);
    }
    // Only the first transition with this weight is taken out; others stay in the list and wait
    // for their turn.
    const auto first = std::ranges::find(transitions, Transition::alwaysFirst, &Transition::Weight);
    if (first == transitions.end())
        return;
    always = std::move(*first);
    transitions.erase(first);
}

}  // namespace game
