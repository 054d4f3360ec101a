#pragma once

#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"

namespace framework {

// Turns the Image on the same object while something is loading. Show waits until a running Hide has ended, and Hide
// until a running Show has.
class CircleLoader : public engine::Component {
public:
    enum class LoaderState { Hided, Showing, Showed, Hiding };

    void Describe(engine::Archive& archive) override;

    engine::BoundEvent<> OnShow, OnHide;

    void Show();
    void Hide();
    void StartShow();  // this and StartHide take effect at once, whatever the loader is doing
    void StartHide();
    bool IsWork() const { return state != LoaderState::Hided; }

private:
    void Spin();
    void Spun();
    void Hidden();

    LoaderState state = LoaderState::Hided;
    bool waitForShowing = false, waitForHiding = false;
};

}  // namespace framework
