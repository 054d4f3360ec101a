/*
 * Works out one state from the pointer counters, the interactable flags and IsSelected, and shows
 * it on the target graphic. The pointer handlers only adjust a counter and call RefreshState,
 * which derives the state afresh and passes a change to the virtual OnStateChanged. That stops the
 * running fade, then either applies the new look immediately or starts a Fade task that redraws
 * the target frame by frame.
 */
#include "engine/widgets/Selectable.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/touch/Input.h"
#include "engine/touch/PointerEvent.h"

namespace engine {

void Selectable::Describe(Archive& archive) {
    archive("interactable", interactable)("target", target)("tints", tints)("fadeTime", fadeTime)(
        "pressedMove", pressedMove)("pressedScale", pressedScale)("springScale", springScale)("greyWhenDisabled",
                                                                                              greyWhenDisabled);
    archive.Action("SetInteractable", &Selectable::SetInteractable);
}

void Selectable::Join(UiParts& parts) {
    if (!parts.widget)
        parts.widget = this;
}

void Selectable::OnEnable() { RefreshState(true); }

void Selectable::OnDisable() {
    // Forgets the pointers still on the widget, so that it does not come back pressed or
    // highlighted. If a release or exit still arrives later, the clamps in OnRelease and OnExit
    // keep the counters at 0.
    pointersOver = pointersDown = 0;
    RefreshState(false);
}

void Selectable::SetInteractable(bool on) {
    interactable = on;
    RefreshState(false);
}

bool Selectable::Interactable() const { return interactable && GroupsOf(*Owner()).interactable; }

void Selectable::OnPress(PointerEvent& event) {
    ++pointersDown;
    RefreshState(false);
}

void Selectable::OnRelease(PointerEvent& event) {
    pointersDown = std::max(pointersDown - 1, 0);
    RefreshState(false);
}

void Selectable::OnEnter(PointerEvent& event) {
    ++pointersOver;
    RefreshState(false);
}

void Selectable::OnExit(PointerEvent& event) {
    pointersOver = std::max(pointersOver - 1, 0);
    RefreshState(false);
}

// The order of the tests is the priority. Pressed needs a pointer both down and over, so a finger
// that slides off ends the pressed look, and sliding back restores it, because pointersDown stays
// until the release.
void Selectable::RefreshState(bool atOnce) {
    State now = State::Normal;
    if (!Interactable())
        now = State::Disabled;
    else if (pointersDown > 0 && pointersOver > 0)
        now = State::Pressed;
    else if (IsSelected())
        now = State::Selected;
    else if (pointersOver > 0)
        now = State::Highlighted;
    // With atOnce an unchanged state is shown again, which OnEnable needs for a state that was set
    // while the widget was inactive.
    if (now == state && !atOnce)
        return;
    state = now;
    // An inactive widget updates its look when it is enabled again.
    if (Owner()->IsActive())
        OnStateChanged(now, atOnce);
}

Subscription Selectable::WhenPressedElsewhere(std::function<void()> call) const {
    // The callback keeps a plain pointer to this widget, so the subscription must not outlive it.
    return Input::Get().onPressing.Subscribe([this, call = std::move(call)](const PointerEvent& event) {
        const auto& hovered = event.hovered;
        if (std::none_of(hovered.begin(), hovered.end(), [this](const Ref<Object>& at) { return at == Owner(); }))
            call();
    });
}

Selectable::Look Selectable::LookNow() const {
    // The state's number is the index, so tints must keep the order of State: Pressed is 2 and
    // takes the third tint.
    const Color tint = tints[static_cast<std::size_t>(state)];
    return state == State::Pressed ? Look{tint, pressedMove, pressedScale} : Look{tint};
}

void Selectable::Show(Graphic& graphic, const Look& look) {
    graphic.tint = look.tint;
    if (UiRect* rect = graphic.Rect())
        rect->drawn = {look.move, look.scale};
}

void Selectable::OnStateChanged(State state, bool atOnce) {
    // Otherwise the earlier fade would keep writing its own look over the new one.
    fading.Stop();
    if (!target)
        return;
    target->greyed = greyWhenDisabled && state == State::Disabled;
    // Fade divides by fadeTime, so a time of 0 or less must take the immediate path.
    if (atOnce || fadeTime <= 0)
        Show(*target, LookNow());
    else
        fading = Start(Fade(target, LookNow()));
}

Task<> Selectable::Fade(Ref<Graphic> graphic, Look to) {
    constexpr float grows = 0.13f, settles = 0.1f;  // seconds
    const UiRect* rect = graphic->Rect();
    const UiRect::Shift drawn = rect ? rect->drawn : UiRect::Shift();
    const Look from{graphic->tint, drawn.move, drawn.scale};
    const bool springs = springScale > 1 && from.scale < to.scale;
    const float lasts = springs ? std::max(grows + settles, fadeTime) : fadeTime;
    const Clock& clock = Clock::Get();
    const double begin = clock.RealTime();
    float time = 0;
    while (time < lasts) {
        co_await NextFrame();
        // The graphic may have been destroyed during the wait.
        if (!graphic)
            co_return;
        time = static_cast<float>(clock.RealTime() - begin);
        // The frame that passes the end is still drawn, and the limit of 1 makes it land on the
        // final look.
        const float share = std::min(time / fadeTime, 1.0f);
        const float scale = !springs       ? Mix(from.scale, to.scale, share)
                            : time < grows ? Mix(from.scale, springScale, time / grows)
                                           : Mix(springScale, to.scale, std::min((time - grows) / settles, 1.0f));
        Show(*graphic, {Mix(from.tint, to.tint, share), Mix(from.move, to.move, share), scale});
    }
}

}  // namespace engine
