#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"
#include "foundation/AsyncResult.h"
#include "framework/core/AppEvents.h"
#include "framework/core/features/FeaturesInitOptions.h"

namespace framework {
class BundlerManager;
class CoreCanvasController;
class IGameAdapter;
class ISaveProvider;

// Controls the game from its start to its first scene, and saves when it goes to the background or ends.
class AppController : public engine::Component,
                      public IAppRestartController,
                      public IAppPauseListener,
                      public IAppResumeListener {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

    int frameRate = 60;
    engine::Ref<CoreCanvasController> coreCanvas;
    std::vector<engine::Ref<engine::Object>> dontDestroyOnLoadList;
    // Loads the bundles that are needed before the first scene; null: the game has none.
    engine::Ref<BundlerManager> bundler;
    bool initOnStart = true;
    engine::BoundEvent<> onInitializeComplete;

    void StartInitialize(AppInitializationOptions options = {});
    bool IsInitialized() const { return isInitialized; }

    void TryToRestartGame() override;  // first saves, unless another castle has just replaced this one
    void Quit();
    void SetFramerate();

    int Priority() const override { return AppEventPriority::Game; }
    void OnAppPaused() override;
    void OnAppResumed() override;

protected:
    // Initializes the game and returns its adapter for the framework. After a failure, the player is asked to try
    // again.
    virtual engine::Task<foundation::AsyncResult<IGameAdapter*>> InitGame() = 0;
    virtual void LaunchGame() = 0;  // opens the first scene

    virtual void AppPaused() {}  // called just before the game is saved
    virtual void AppResumed() {}
    virtual void OnAppQuit();
    virtual void PrepareToRestartGame() { SaveAll(); }
    virtual void OnErrorInitializeCore(std::int64_t code, const std::string& message) {}

private:
    engine::Task<> Initialize(AppInitializationOptions options);
    void InitializeAppServices();
    engine::Task<> InitializeBundler();
    engine::Task<> GameFullInitialize();
    void PreLaunchGame();
    void ReportStartAnalytics(const std::string& playerId);
    void TrySendFirstTouch(ISaveProvider& save);
    void SaveAll();

    bool isStartInitialized = false, isInitialized = false;
    IGameAdapter* gameAdapter = nullptr;
};

}  // namespace framework
