#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/screens/FragmentOptions.h"

namespace framework {
class FragmentsController;
class FragmentsSystem;
class FragmentsSystemFactory;
class PanelsController;

// A screen that a PanelsController opens, such as the clans' window.
class CorePanel : public engine::Component {
public:
    CorePanel();
    ~CorePanel() override;

    void OnDestroy() override;

    void Inject(PanelsController& controller, const FragmentsSystemFactory& factory);

    void Close();
    bool CloseRequest();  // false: the panel is still appearing, and stays open
    bool CloseCurrentFragment();
    // Called when the panel in front of this one was closed.
    virtual void Refresh(foundation::Block<> onSuccess, foundation::FailBlock onFail) {}

    PanelsController* Controller() const { return controller; }
    // Null if the panel has no fragments.
    framework::FragmentsSystem* FragmentsSystem() const { return fragmentsSystem.get(); }

protected:
    virtual void InjectFinished() {}

private:
    PanelsController* controller = nullptr;
    std::unique_ptr<framework::FragmentsSystem> fragmentsSystem;
};

class FragmentsPanel : public CorePanel {
public:
    void OnStart() override;

protected:
    void InjectFinished() override;
};

template <class T>
class CorePanelWithOptions : public CorePanel {
public:
    void InjectOptions(std::shared_ptr<const T> options) { Options = std::move(options); }

    std::shared_ptr<const T> Options;
};

}  // namespace framework
