#pragma once

#include <memory>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/core/AppEvents.h"
#include "framework/core/AppListeners.h"

namespace framework {
class GCConfig;
class ResourceCache;

// The framework's root component, in the start scene. It exists until the game ends. In the scene it must stand above
// all components that use QNGC in their OnCreate.
class GCBehaviour : public engine::Component, public IAppEvents {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    std::shared_ptr<const GCConfig> config;
    std::vector<engine::Ref<ResourceCache>> waitingCache;  // these must be loaded before any feature starts

    bool AddAppResumeListener(engine::Ref<IAppResumeListener> listener) override { return onResume.Add(listener); }
    bool RemoveAppResumeListener(engine::Ref<IAppResumeListener> listener) override {
        return onResume.Remove(listener);
    }
    bool AddAppPauseListener(engine::Ref<IAppPauseListener> listener) override { return onPause.Add(listener); }
    bool RemoveAppPauseListener(engine::Ref<IAppPauseListener> listener) override { return onPause.Remove(listener); }
    bool AddAppQuitListener(engine::Ref<IAppQuitListener> listener) override { return onQuit.Add(listener); }
    bool RemoveAppQuitListener(engine::Ref<IAppQuitListener> listener) override { return onQuit.Remove(listener); }

private:
    void OnPause(bool paused);
    void OnQuit();

    AppListeners<IAppPauseListener> onPause;
    AppListeners<IAppResumeListener> onResume;
    AppListeners<IAppQuitListener> onQuit;
};

}  // namespace framework
