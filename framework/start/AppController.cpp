/*
 * Starts the framework and then the game, and keeps the save running afterwards. Initialize is a
 * coroutine that goes through the steps one after another: core features, bundles, the game
 * itself, consent, offline time and tracking. A failure of the bundles or the game asks the player
 * to try again and repeats just that step. PreLaunchGame ends the sequence and sets isInitialized,
 * without which OnUpdate and SaveAll do nothing. From then on each frame ticks the save, and
 * pausing or quitting writes it.
 */
#include "framework/start/AppController.h"

#include <exception>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/phone/CrashReporter.h"
#include "engine/run/AppState.h"
#include "engine/screen/Screen.h"
#include "engine/touch/Input.h"
#include "engine/translations/TextTable.h"
#include "foundation/AmountUtils.h"
#include "foundation/Logger.h"
#include "foundation/NativeUtils.h"
#include "framework/alerts/AlertExtensions.h"
#include "framework/backend/bundles/BundlerManager.h"
#include "framework/backend/consent/GDPRFeature.h"
#include "framework/core/BackPressFeature.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/marketing/analytics/AnalyticsFeature.h"
#include "framework/marketing/tracking/AppTrackingFeature.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/interfaces/ISaveProvider.h"
#include "framework/start/CoreCanvasController.h"

namespace framework {

using foundation::AsyncResult;
namespace Logger = foundation::Logger;

namespace {
constexpr const char* tag = "AppController";
}

void AppController::Describe(engine::Archive& archive) {
    archive("frameRate", frameRate)("coreCanvas", coreCanvas)("dontDestroyOnLoadList", dontDestroyOnLoadList);
    archive("bundler", bundler)("initOnStart", initOnStart)("onInitializeComplete", onInitializeComplete);
}

void AppController::OnCreate() {
    // The controller must outlive changes of scenes, because it ticks and writes the save during
    // the whole run.
    engine::Scenes::Get().Survive(Owner());
    for (const engine::Ref<engine::Object>& object : dontDestroyOnLoadList)
        engine::Scenes::Get().Survive(object.Get());
    engine::AppState::Get().onQuit.Connect(this, &AppController::OnAppQuit);
    SetFramerate();
}

void AppController::OnStart() {
    if (initOnStart)
        StartInitialize();
}

void AppController::OnUpdate() {
    // The features used below exist only after the initialization.
    if (!isInitialized)
        return;
    auto& save = *QNGC::Feature<SaveFeature>();
    save.Tick(engine::Clock::Get().RealDelta());
    if (engine::Input::Get().AnyPressed())
        TrySendFirstTouch(*save.SaveManager());
}

// Reports the player's first touch once per save. Without analytics or a player ID the mark isn't
// set, so a later touch tries again.
void AppController::TrySendFirstTouch(ISaveProvider& save) {
    auto* analytics = QNGC::Feature<AnalyticsFeature>();
    const std::string playerId = QNGC::Feature<CoreDefaultsFeature>()->PlayerId();
    if (save.FirstTouched() || !analytics || playerId.empty())
        return;
    save.SetFirstTouched(true);
    analytics->ReportFirstTouch(playerId);
}

void AppController::StartInitialize(AppInitializationOptions options) {
    // Only the first call starts the sequence. Later calls are ignored together with their
    // options, also when initOnStart has already started it.
    if (!std::exchange(isStartInitialized, true))
        Start(Initialize(std::move(options)));
}

engine::Task<> AppController::Initialize(AppInitializationOptions options) {
    // This must be read before the options are moved away below.
    if (!options.SkipAppServicesInitialization)
        InitializeAppServices();

    Logger::Log(tag, "START_INIT_GAME_CORE");
    FeaturesInitOptions initOptions;
    // Assigns only the inherited part of initOptions. The roots and callbacks that follow belong
    // to the derived type and are filled in separately.
    static_cast<AppInitializationOptions&>(initOptions) = std::move(options);
    initOptions.CoreRootData = coreCanvas->CoreRootData;
    initOptions.ClansRootData = coreCanvas->ClansRootData;
    initOptions.GameRootData = coreCanvas->GameRootData;
    initOptions.AlertsRoot = coreCanvas->AlertsRoot;
    initOptions.DropItemSystemsRoot = coreCanvas->DropItemSystemsRoot;
    initOptions.AppRestartController = this;
    initOptions.OnError = [this](std::int64_t code, const std::string& message) {
        OnErrorInitializeCore(code, message);
    };
    co_await QNGC::Initialize(std::move(initOptions));
    if (!QNGC::IsInternalInitiated())
        co_return;  // the scene has no GCBehaviour, which was logged

    co_await InitializeBundler();
    // This sets gameAdapter, which the consent check needs for the player's ID and PreLaunchGame
    // for the connection with the game.
    co_await GameFullInitialize();
    co_await QNGC::Feature<GDPRFeature>()->CheckForGDPR(gameAdapter->PlayerId());
    QNGC::Feature<SaveFeature>()->PostInit();
    co_await TimeModule::Instance().CheckOffline();
    if (auto* tracking = QNGC::Feature<AppTrackingFeature>())
        co_await tracking->TryToStartInitRequest();
    PreLaunchGame();
}

// Checks the crash reporter without waiting for the result, because the game works without it and some phones never
// answer.
void AppController::InitializeAppServices() {
    engine::CrashReporter::Get().Check([](bool there) {
        if (!there)
            Logger::Error(tag, "The crash reporter's services are missing.");
    });
}

engine::Task<> AppController::InitializeBundler() {
    // Nothing is loaded without a bundler or a configuration, or if the cache is already prepared.
    // Otherwise the loop ends only when the cache is ready or the bundler is gone.
    while (bundler && bundler->ConfigurationExists() && !bundler->CachePrepared()) {
        bundler->PrepareCache();
        // The bundler can disappear during the wait, so it is tested here and again after it.
        co_await engine::Until([this] { return !bundler || !bundler->OnCachePreparing(); });
        if (!bundler || bundler->CachePrepared())
            break;
        Logger::Exception("ErrorAlert. AppController. Error loading bundles.");
        co_await AlertExtensions::AskToTryAgain();
    }
}

engine::Task<> AppController::GameFullInitialize() {
    while (true) {
        // Set before each attempt, so that InitGame already finds the multipliers.
        foundation::AmountUtils::SetupMultipliersFromString(engine::TextTable::Get().Find("MULTIPLIERS"));
        AsyncResult<IGameAdapter*> game;
        try {
            game = co_await InitGame();
        } catch (const std::exception& error) {
            // An exception becomes an ordinary failure with code -1, so both kinds share the log
            // and the dialog below. The dialog can't be awaited here, because C++ forbids co_await
            // inside a catch block.
            game = {-1, error.what()};
        }
        if (game.Success()) {
            gameAdapter = game.Result();
            co_return;
        }
        Logger::Error(tag, "GameFullInitialize error. Code - \"" + std::to_string(game.ErrorCodeOrDefault()) +
                               "\"; Message - \"" + game.ErrorMessage() + "\"");
        Logger::Exception("ErrorAlert. AppController. Error in InitGame.");
        co_await AlertExtensions::AskToTryAgain();
    }
}

void AppController::PreLaunchGame() {
    // Set before the event is raised, so that a listener which causes a save isn't turned away by
    // SaveAll.
    isInitialized = true;
    onInitializeComplete.Raise();

    QNGC::Feature<BackPressFeature>()->Enable();
    // Pauses are listened to only from here on; one during the initialization doesn't reach
    // OnAppPaused.
    QNGC::AppEvents()->AddAppPauseListener(this);
    QNGC::AppEvents()->AddAppResumeListener(this);

    auto* core = QNGC::Feature<CoreDefaultsFeature>();
    // The connection comes before the report, which takes the player's ID from core.
    core->ConnectWithGame(gameAdapter, QNGC::Feature<AnalyticsFeature>());
    ReportStartAnalytics(core->PlayerId());
    LaunchGame();
}

void AppController::ReportStartAnalytics(const std::string& playerId) {
    auto* analytics = QNGC::Feature<AnalyticsFeature>();
    if (!playerId.empty())
        engine::CrashReporter::Get().SetUser(playerId);
    if (!analytics)
        return;
    // The ID is set before the reports, so that they are sent with the player already known.
    // Without an ID they are still sent.
    if (!playerId.empty())
        analytics->SetUserProfileId(playerId);
    analytics->ReportHardware();
    if (QNGC::Feature<SaveFeature>()->SaveManager()->IsFirstLaunch())
        analytics->ReportPostInstall();
}

void AppController::SaveAll() {
    // Quitting is listened to from OnCreate on, so it can happen before the save is ready. Nothing
    // is written then.
    if (isInitialized)
        QNGC::Feature<SaveFeature>()->Save(SaveOptions().WithOnExit());
}

void AppController::OnAppPaused() {
    // Called before saving, so that whatever it changes in the progress is still written.
    AppPaused();
    SaveAll();
}

void AppController::OnAppResumed() { AppResumed(); }

void AppController::OnAppQuit() { SaveAll(); }

void AppController::TryToRestartGame() {
    // The preparation must come first, because the restart ends the running application.
    PrepareToRestartGame();
    foundation::NativeUtils::RestartApplication();
}

void AppController::Quit() { QNGC::Quit(); }

void AppController::SetFramerate() { engine::Screen::Get().SetFrameRate(frameRate); }

}  // namespace framework
