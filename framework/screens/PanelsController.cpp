/*
 * Keeps the list of opened panels under one root and reports when the group of them becomes shown
 * or hidden. Add gives a panel its dependencies and lists it; PanelClosed takes it out, refreshes
 * the panel that is uncovered and ends the shown state with the last one. CorePanelsController
 * uses this for fragments outside other panels: it keeps them together in one FragmentsPanel,
 * which it opens on demand.
 */
#include "framework/screens/PanelsController.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/tweens/Animate.h"
#include "foundation/ResourceUnloadManager.h"
#include "framework/screens/CorePanel.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/uikit/Appear.h"

namespace framework {

PanelsController::PanelsController(PanelRootData rootData, const FragmentsSystemFactory& factory)
    : rootData(std::move(rootData)), factory(factory) {}
PanelsController::~PanelsController() = default;

engine::Object* PanelsController::RootObject() const { return rootData.Root ? rootData.Root->Owner() : nullptr; }

engine::Canvas* PanelsController::Canvas() const {
    return rootData.Root ? rootData.Root->Owner()->GetAbove<engine::Canvas>() : nullptr;
}

void PanelsController::ShowRoot(bool instant) {
    if (rootData.Group)
        Appear(*rootData.Group->Owner(), instant ? 0 : fadeTime);
}

void PanelsController::HideRoot() {
    if (rootData.Group)
        Disappear(*rootData.Group->Owner());
}

void PanelsController::SetShowed(bool on) {
    // Raises the event only on a real change. The new state is already stored when listeners run.
    if (std::exchange(isShowed, on) != on)
        OnShowStateChanged.Raise(on);
}

void PanelsController::Add(CorePanel& panel) {
    panel.Inject(*this, factory);
    openedPanels.emplace_back(&panel);
}

bool PanelsController::HasOpenPanel() const {
    return std::ranges::any_of(openedPanels, [](const auto& panel) { return panel && Window::Of(*panel)->IsOpen(); });
}

void PanelsController::CloseCurrentPanel() {
    if (CorePanel* panel = CurrentPanel())
        panel->Close();
}

bool PanelsController::CloseCurrentFragment() {
    // Works on a copy, because closing a fragment may close its panel and so change openedPanels.
    // It starts with the panel opened first and stops at the first one that had a fragment to
    // close.
    for (const engine::Ref<CorePanel>& panel : std::vector(openedPanels))
        if (panel && panel->CloseCurrentFragment())
            return true;
    return false;
}

void PanelsController::PanelClosed(CorePanel& panel) {
    const auto place = std::find(openedPanels.begin(), openedPanels.end(), &panel);
    if (place == openedPanels.end())
        return;
    // Must be determined before the erase, which invalidates `place`. Closing a panel further down
    // leaves the current one as it is, so that one needs no refresh.
    const bool wasCurrent = std::next(place) == openedPanels.end();
    openedPanels.erase(place);
    if (wasCurrent && CurrentPanel())
        CurrentPanel()->Refresh({}, {});
    if (openedPanels.empty())
        SetShowed(false);
    if (!dynamic_cast<FragmentsPanel*>(&panel))
        foundation::ResourceUnloadManager::RequestUnload();
}

// More than a getter: it makes the root visible at once, without a fade, and opens the panel if
// necessary, so call it only to show something.
FragmentsSystem& CorePanelsController::Fragments() {
    SetShowed(true);
    ShowRoot(true);
    return *GetFragmentsPanel().FragmentsSystem();
}

// Reuses an open FragmentsPanel, so that successive fragments land on the same stack and can lead
// back to each other.
CorePanel& CorePanelsController::GetFragmentsPanel() {
    for (const engine::Ref<CorePanel>& panel : OpenedPanels())
        if (panel && dynamic_cast<FragmentsPanel*>(panel.Get()))
            return *panel;
    return OpenCorePanel<FragmentsPanel>("common/Fragments");
}

}  // namespace framework
