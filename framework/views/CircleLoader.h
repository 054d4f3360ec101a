#pragma once

#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"

namespace framework {

// Beside an Image: a wheel that turns while something is loaded. It always finishes the turn that it has begun.
class CircleLoader : public engine::Component {
public:
    enum class LoaderState { Hided, Showing, Showed, Hiding };

    void Describe(engine::Archive& archive) override;

    engine::BoundEvent<> OnShow, OnHide;

    void Show();
    void Hide();
    void StartShow();  // whatever it does now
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
