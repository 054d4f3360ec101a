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

// A whole screen of the framework, beside its Window. It may hold fragments.
class CorePanel : public engine::Component {
public:
    CorePanel();
    ~CorePanel() override;

    void OnDestroy() override;

    void Inject(PanelsController& controller, const FragmentsSystemFactory& factory);  // called by who opens it

    void Close();
    bool CloseRequest();  // false: it is still coming in
    bool CloseCurrentFragment();
    virtual void Refresh(foundation::Block<> onSuccess, foundation::FailBlock onFail) {}  // what lay over it has gone

    PanelsController* Controller() const { return controller; }
    framework::FragmentsSystem* FragmentsSystem() const {
        return fragmentsSystem.get();
    }  // none: it holds no fragments

protected:
    virtual void InjectFinished() {}

private:
    PanelsController* controller = nullptr;
    std::unique_ptr<framework::FragmentsSystem> fragmentsSystem;
};

// Only holds fragments, and goes with the last of them.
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
