#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "framework/core/features/Feature.h"

namespace framework {
class IBackPressListener;

// The back key closes what opened last. When nothing is open, the player is asked whether to leave the game.
class BackPressFeature : public InstantFeature {
public:
    BackPressFeature();

    void Enable();  // off until the game is launched
    void Disable();

    void AskToLeave();  // the game. Who says yes has left it

    // False: missing, or already among them, and then it keeps its place.
    bool AddListener(engine::Ref<IBackPressListener> listener);
    bool RemoveListener(engine::Ref<IBackPressListener> listener);

    engine::Event<> OnExit;  // the player leaves: the last chance to save
    engine::Event<> OnCancel;

private:
    void ProcessBackPress();
    void AcceptClose();

    std::vector<engine::Ref<IBackPressListener>> listeners;  // the newest last
    engine::Subscription eachFrame;
};

}  // namespace framework
