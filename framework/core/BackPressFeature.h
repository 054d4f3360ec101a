#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "framework/core/features/Feature.h"

namespace framework {
class IBackPressListener;

// The back key closes whatever was opened last. When nothing is open, the player is asked whether to leave the game.
class BackPressFeature : public InstantFeature {
public:
    BackPressFeature();

    void Enable();  // the back key does nothing before this call, which comes when the game has started
    void Disable();

    void AskToLeave();  // asks whether to leave the game, and quits if the player agrees

    // Returns false for null and for a listener that was already added. Such a listener keeps its place in the order.
    bool AddListener(engine::Ref<IBackPressListener> listener);
    bool RemoveListener(engine::Ref<IBackPressListener> listener);

    engine::Event<> OnExit;  // the player leaves the game; the last chance to save
    engine::Event<> OnCancel;

private:
    void ProcessBackPress();
    void AcceptClose();

    std::vector<engine::Ref<IBackPressListener>> listeners;  // the listeners, in the order in which they were added
    engine::Subscription eachFrame;
};

}  // namespace framework
