#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Object.h"
#include "framework/core/features/FeaturesInitOptions.h"
#include "framework/screens/CorePanel.h"
#include "framework/screens/FragmentKinds.h"
#include "framework/uikit/Window.h"

namespace engine {
class Canvas;
}

namespace framework {
class CustomFragmentOptions;
class FragmentOptions;
class FragmentsSystem;
class FragmentsSystemFactory;

class PanelsController {
public:
    PanelsController(PanelRootData rootData, const FragmentsSystemFactory& factory);
    virtual ~PanelsController();

    void ShowRoot(bool instant);
    void HideRoot();

    // Opens a template from screens/. The caller must set the panel's fields right after this call, before its
    // OnStart.
    template <class T>
    T& OpenCorePanel(const std::string& name) {
        T& panel = Window::Open<T>(name, RootObject());
        Add(panel);
        return panel;
    }

    template <class T>
    void OpenCorePanelWithOptions(const std::string& name, std::shared_ptr<const T> options) {
        if (!name.empty())
            OpenCorePanel<CorePanelWithOptions<T>>(name).InjectOptions(std::move(options));
    }

    const std::vector<engine::Ref<CorePanel>>& OpenedPanels() const { return openedPanels; }
    CorePanel* CurrentPanel() const { return openedPanels.empty() ? nullptr : openedPanels.back().Get(); }
    bool IsAnyPanelOpened() const { return !openedPanels.empty(); }
    bool HasOpenPanel() const;  // panels that are just closing don't count
    void CloseCurrentPanel();
    template <class T>
    void CloseAllBesides() {
        for (const engine::Ref<CorePanel>& panel : std::vector(openedPanels))
            if (panel && !dynamic_cast<T*>(panel.Get()))
                panel->Close();
    }
    bool CloseCurrentFragment();  // closes a fragment of the oldest panel that has one; false: no panel has one
    void PanelClosed(CorePanel& panel);

    engine::Canvas* Canvas() const;  // null while the game is ending
    bool IsShowed() const { return isShowed; }
    void SetShowed(bool on);
    engine::Event<bool> OnShowStateChanged;

protected:
    engine::Object* RootObject() const;
    void Add(CorePanel& panel);

private:
    const PanelRootData rootData;
    const FragmentsSystemFactory& factory;
    std::vector<engine::Ref<CorePanel>> openedPanels;
    bool isShowed = false;
};

class CorePanelsController : public PanelsController {
public:
    using PanelsController::PanelsController;

    // The system that opens fragments in front of the screens of the game and the clans.
    FragmentsSystem& Fragments();

private:
    CorePanel& GetFragmentsPanel();
};

}  // namespace framework
