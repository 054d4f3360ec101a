/*
 * Keeps the open fragments in a vector whose last element is the visible one. AddFragment covers
 * the old top and puts the new fragment above it; Close removes one and gives the focus to the
 * next if the top has gone. Closing the last one goes through CloseAll to Hide, which raises
 * Closed after the fade. Fragments leave the vector before their windows close, so that onClose,
 * which calls Close again, finds nothing left to do.
 */
#include "framework/screens/FragmentsController.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "framework/screens/Fragment.h"
#include "framework/screens/FragmentOptions.h"
#include "framework/screens/ScrollButtonControl.h"
#include "framework/uikit/Appear.h"
#include "framework/uikit/Window.h"

namespace framework {

using engine::CanvasGroup;

namespace {

void ShowPage(const Fragment& fragment, bool on) {
    auto* group = fragment.Owner()->Get<CanvasGroup>();
    // Ends a fade that may still run the other way, so that two tweens don't compete for alpha.
    // Touches are switched at once, without waiting for the fade.
    engine::StopTweens(group);
    engine::Animate(group, &CanvasGroup::alpha, on ? 1 : 0, fadeTime).RealTime();
    group->interactable = group->blocksTouches = on;
}

}  // namespace

void FragmentsController::Describe(engine::Archive& archive) { archive.Finds("ToTop", scrollControl); }

void FragmentsController::AddFragment(Fragment& fragment) {
    showed = true;
    // A fragment with the same id is replaced. Close isn't used for this, because with a single
    // fragment it would go on to CloseAll and hide the panel just before the new one comes. The
    // loop runs over a copy since the vector changes inside it.
    for (Fragment* other : std::vector(fragments))
        if (other->FragmentId() == fragment.FragmentId()) {
            std::erase(fragments, other);
            Window::Of(*other)->Close();
        }
    // Must come before push_back, while CurrentFragment still returns the one to be covered.
    Cover();
    fragments.push_back(&fragment);
    fragment.Controller = this;
    Window::Of(fragment)->onClose.Connect(this, [this, &fragment] { Close(&fragment); });
    if (fragment.Options && fragment.Options->OpaqueControls)
        SetOpaqueBackground(fragment);
    if (scrollControl)
        scrollControl->Owner()->SetIndex(-1);
    fragment.SetScrollControl(scrollControl.Get());
    FragmentsCountChanged.Raise(FragmentsCount());
}

void FragmentsController::SetOpaqueBackground(const Fragment& fragment) {
    if (const engine::Object* shade = fragment.Owner()->Child("Shade"))
        if (auto* image = shade->Get<engine::Image>())
            image->color.a = 1;
}

void FragmentsController::Cover() {
    if (Fragment* below = CurrentFragment()) {
        below->SetScrollControl(nullptr);
        below->LostFocus();
        ShowPage(*below, false);
    }
}

void FragmentsController::Focus() {
    Fragment* top = CurrentFragment();
    ShowPage(*top, true);
    top->SetScrollControl(scrollControl.Get());
    top->OnFocus();
}

void FragmentsController::Close(Fragment* fragment) {
    if (!fragment || std::find(fragments.begin(), fragments.end(), fragment) == fragments.end())
        return;
    // Focus needs a fragment that is left on the stack, so the last one is closed this way.
    if (fragments.size() == 1)
        return CloseAll();
    const bool isTop = fragment == CurrentFragment();
    std::erase(fragments, fragment);
    if (isTop)
        Focus();
    Window::Of(*fragment)->Close();
    FragmentsCountChanged.Raise(FragmentsCount());
}

bool FragmentsController::CloseCurrent() {
    const bool isOpen = !fragments.empty();
    Close(CurrentFragment());
    return isOpen;
}

void FragmentsController::CloseAll() {
    const std::vector<Fragment*> closing = std::exchange(fragments, {});
    for (auto fragment = closing.rbegin(); fragment != closing.rend(); ++fragment)
        Window::Of(**fragment)->Close();
    FragmentsCountChanged.Raise(0);
    Hide();
}

void FragmentsController::CloseOthers() {
    // Iterates over a copy because Close erases from the vector. The top stays the same, so no
    // other fragment gets the focus in between.
    for (Fragment* other : std::vector(fragments))
        if (other != CurrentFragment())
            Close(other);
}

void FragmentsController::BackRequest() {
    if (Fragment* current = CurrentFragment(); current && !current->BackRequest())
        CloseCurrent();
}

void FragmentsController::Hide() {
    if (!std::exchange(showed, false))
        return;
    if (scrollControl)
        scrollControl->Hide();
    engine::Later(this, fadeTime + 0.01f, [this] {
        // A fragment added during the delay sets `showed` again; the panel is then in use and
        // Closed must not be raised.
        if (!showed)
            Closed.Raise();
    }).RealTime();
}

}  // namespace framework
