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

    void Enable();  // before this call, the back key does nothing
    void Disable();

    void AskToLeave();

    // A listener that was already added keeps its place in the order.
    bool AddListener(engine::Ref<IBackPressListener> listener);
    bool RemoveListener(engine::Ref<IBackPressListener> listener);

    engine::Event<> OnExit;  // raised when the player has agreed to leave
    engine::Event<> OnCancel;

private:
    void ProcessBackPress();
    void AcceptClose();

    std::vector<engine::Ref<IBackPressListener>> listeners;
    engine::Subscription eachFrame;
};

}  // namespace framework
