/*
 * Paints a button's background, image and text by a ViewState. An explicit request (error, success
 * or loading) comes first; without one, the widget's own state decides between Disabled and
 * Normal. Request and OnStateChanged both end in UpdateView, which repaints only if the resulting
 * state differs from the last one painted.
 */
#include "framework/views/StateExtendedButton.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"

namespace framework {

void StateExtendedButton::Describe(engine::Archive& archive) {
    Button::Describe(archive);
    archive("textAlwaysShow", textAlwaysShow)("imageAlwaysShow", imageAlwaysShow);
    archive("targetText", targetText)("targetImage", targetImage)("backgroundImage", backgroundImage);
    archive("graphicsColors", graphicsColors)("backgroundColors", backgroundColors)("sprites", sprites);
}

void StateExtendedButton::OnCreate() {
    if (targetImage)
        defaultSprite = targetImage->sprite;
}

void StateExtendedButton::OnStateChanged(engine::Selectable::State state, bool atOnce) {
    Button::OnStateChanged(state, atOnce);
    UpdateView();
}

void StateExtendedButton::Request(ViewState state, bool on) {
    // Only the request in force can be switched off: SetLoading(false) during Error changes
    // nothing.
    if (on == (requested == state))
        return;
    // Undefined gives the choice back to the widget, so a disabled button looks disabled again.
    requested = on ? state : ViewState::Undefined;
    UpdateView();
}

void StateExtendedButton::UpdateView() {
    const bool isOff = StateNow() == engine::Selectable::State::Disabled;
    const ViewState wanted =
        requested != ViewState::Undefined ? requested : (isOff ? ViewState::Disabled : ViewState::Normal);
    // Widget changes that don't involve Disabled lead to the same state and stop here.
    if (wanted == currentState)
        return;
    currentState = wanted;
    if (backgroundImage)
        backgroundImage->color = backgroundColors.Of(wanted);
    if (targetImage) {
        targetImage->color = graphicsColors.Of(wanted);
        targetImage->sprite = sprites.Of(wanted) ? sprites.Of(wanted) : defaultSprite;
        targetImage->Owner()->SetActive(targetImage->sprite || imageAlwaysShow);
    }
    if (targetText) {
        targetText->color = graphicsColors.Of(wanted);
        // The text stands in for a missing sprite, so this has to follow the choice of the sprite
        // above.
        targetText->Owner()->SetActive(!(targetImage && targetImage->sprite) || textAlwaysShow);
    }
}

}  // namespace framework
