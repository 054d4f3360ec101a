/*
 * Fades an image in, turns it round after round, and fades it out again. Each tween's end calls
 * the next step: StartShow leads to Spin, Spin to Spun, and Spun either to another turn or to
 * StartHide. A request that comes during the opposite transition is kept in a flag, which Spun or
 * Hidden picks up.
 */
#include "framework/views/CircleLoader.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"
#include "engine/tweens/Animate.h"

namespace framework {

static constexpr float turnTime = 0.3f;

void CircleLoader::Describe(engine::Archive& archive) { archive("onShow", OnShow)("onHide", OnHide); }

void CircleLoader::Show() {
    if (state == LoaderState::Hided)
        return StartShow();
    if (state == LoaderState::Hiding) {
        waitForShowing = true;
        waitForHiding = false;
    }
}

void CircleLoader::Hide() {
    if (state == LoaderState::Showed)
        return StartHide();
    if (state == LoaderState::Showing) {
        waitForHiding = true;
        waitForShowing = false;
    }
}

void CircleLoader::StartShow() {
    state = LoaderState::Showing;
    waitForShowing = false;
    engine::Fade(Owner()->Get<engine::Image>(), 1, turnTime).RealTime();
    engine::TurnBy(Owner(), -90, turnTime).With(engine::Ease::InQuad).RealTime().OnDone([this] { Spin(); });
}

void CircleLoader::Spin() {
    engine::TurnBy(Owner(), -360, turnTime).With(engine::Ease::Linear).RealTime().OnDone([this] { Spun(); });
}

// A listener of OnShow may call Hide, which starts hiding at once. The state is then Hiding and no
// flag is set, so no further turn begins.
void CircleLoader::Spun() {
    if (state == LoaderState::Showing) {
        state = LoaderState::Showed;
        OnShow.Raise();
    }
    if (waitForHiding)
        StartHide();
    else if (state == LoaderState::Showed)
        Spin();
}

void CircleLoader::StartHide() {
    state = LoaderState::Hiding;
    waitForHiding = false;
    engine::TurnBy(Owner(), -270, turnTime).RealTime();
    engine::Fade(Owner()->Get<engine::Image>(), 0, turnTime).After(turnTime).RealTime().OnDone([this] { Hidden(); });
}

void CircleLoader::Hidden() {
    state = LoaderState::Hided;
    if (waitForShowing)
        StartShow();
    // After a waiting show, listeners find the loader in Showing, not in Hided.
    OnHide.Raise();
}

}  // namespace framework
