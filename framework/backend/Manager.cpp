/*
 * Runs the backend client: it restores the saved state, gives ContentFiles access to downloaded
 * files and performs the launch check. The modules are owned by the shared state; each adds its
 * parameters to the launch request and then handles the answer in turn. Start has to run first,
 * because it loads the store that everything else reads. Later checks come from a repeating task,
 * until one is answered, and from resuming the app if the configuration asks for it.
 */
#include "framework/backend/Manager.h"

#include <exception>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/core/Waits.h"
#include "engine/data/JsonText.h"
#include "engine/data/Records.h"
#include "engine/translations/TextTable.h"
#include "foundation/Logger.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/backend/network/Logger.h"
#include "framework/backend/network/Servers.h"
#include "framework/store/purchases/PurchasesModule.h"

namespace framework::zelk {

using foundation::AsyncResult;

// LoadState and ToSave must use the same key; with a new one, existing saves would no longer be
// found.
static constexpr const char* stateName = "state";

// Create uses state and saveManager inside the initializer list, so the class must declare both
// before the module pointers. The pointers' order is also the order of state.Modules: files,
// purchases, codes, GDPR. Requests and answers pass through the modules in that order.
Manager::Manager(const Configuration& configuration)
    : filesModule(Create(std::make_unique<zelk::FilesModule>(state))),
      purchasesModule(Create(std::make_unique<framework::PurchasesModule>())),
      codesModule(Create(std::make_unique<zelk::CodesModule>(state))),
      gdprModule(Create(std::make_unique<zelk::GDPRModule>(state))) {
    // Set after the modules are made, so a module's constructor can't rely on the configuration.
    state.Configuration = configuration;
    saveManager.AddSavable(this);
    filesModule->onChanged.Connect(this, &Manager::SaveStates);
    purchasesModule->onChanged.Connect(this, &Manager::SaveStates);
    codesModule->onChanged.Connect(this, &Manager::SaveStates);
}

Manager::~Manager() = default;

engine::Task<AsyncResult<>> Manager::Start() {
    Logger::LogMessage("Manager initializing...");
    co_await saveManager.LoadSaveManager();
    LoadState();
    // A module without a save keeps its initial values. This comes before the calls below, so that
    // they work on the restored data.
    for (const std::unique_ptr<Module>& module : state.Modules)
        if (const std::optional<std::string> saved = saveManager.GetSave(module->SaveKey()))
            module->Load(*saved);
    filesModule->DropOtherAppVersions();
    filesModule->UseNextVersion();
    filesModule->Activate();
    purchasesModule->Activate();
    ContentFiles& files = ContentFiles::Get();
    // ContentFiles is shared and can outlive this manager, so both functions hold a reference that
    // they test first. Once the manager is gone, they report that there is no downloaded file.
    files.findDownloaded = [self = engine::Ref(this)](const std::string& name) {
        return self ? self->filesModule->GetFilePath(name) : std::nullopt;
    };
    files.readDownloaded = [self = engine::Ref(this)](const std::string& name) {
        return self ? self->filesModule->GetFile(name) : std::nullopt;
    };
    Logger::LogMessage("Manager initialized.");
    const AsyncResult<> result = co_await VersionCheck();
    // Done after the check, so that texts it has just downloaded are included. It also runs after
    // a failed check, so texts from earlier downloads still apply.
    engine::TextTable::Get().LayOver(files.readDownloaded);
    filesModule->UpdateRuntimeReplaceAllowed(false);
    // Only an unanswered check is repeated. If the server answered but a module failed, isHeard is
    // already true and no repeat starts.
    if (!isHeard)
        tasks.Start(CheckUntilHeard());
    co_return result;
}

// Repeats the launch check until it is answered, because some features stay off until then.
engine::Task<> Manager::CheckUntilHeard() {
    while (!isHeard) {
        // Waits before asking, because Start has just made a check of its own.
        co_await engine::RealSeconds(30);
        co_await VersionCheck();
    }
}

void Manager::LoadState() {
    const std::optional<std::string> saved = saveManager.GetSave(stateName);
    if (!saved)
        return;
    // A damaged save is logged and doesn't stop the start. The exception skips the two assignments
    // after the read, so FirstLaunch isn't cleared here.
    try {
        const engine::Json tree = engine::ParseJson(*saved, stateName);
        engine::ReadRecord(engine::JsonView(tree), state, stateName);
        state.FirstLaunch = false;
        // The choice received in the previous session takes effect now.
        state.UseLocalFiles = state.LocalFilesNext;
    } catch (const std::exception& error) {
        foundation::Logger::Warning("ZELK", error.what());
    }
}

// state.Modules becomes the owner; the returned pointer and the one in saveManager only refer to
// the module. Since saveManager is declared after state, it is destroyed first and doesn't outlive
// the modules.
template <class M>
M* Manager::Create(std::unique_ptr<M> module) {
    M* made = module.get();
    saveManager.AddSavable(made);
    state.Modules.push_back(std::move(module));
    return made;
}

std::optional<Save> Manager::ToSave() const { return Save{stateName, engine::WriteJson(engine::WriteRecord(state))}; }

// Called at the start of each check, so the requests carry the current values of state.
void Manager::TellServers() const {
    const Configuration& configuration = state.Configuration;
    Servers& servers = Servers::Get();
    servers.addresses[remote::backend.name] = configuration.ApiUrl;
    servers.own["elk_version"] = configuration.Version;
    servers.own["zelk_key"] = configuration.ApiKey;
    servers.own["app_url"] = configuration.UrlScheme;
    servers.own["app_id"] = state.AppId;
    servers.own["rev"] = state.AppVersion;
    servers.own["udid"] = state.DeviceId;
    servers.own["res"] = state.DeviceModel;
    // Here the system's name is the key and its version is the value, so the field's name depends
    // on the device.
    servers.own[state.DeviceOS] = state.DeviceOSVersion;
    servers.own["mods"] = state.ActiveModulesString();
}

engine::Task<AsyncResult<>> Manager::VersionCheck() {
    TellServers();
    // Cleared before the wait, so a check that starts meanwhile doesn't send the first-launch
    // request again.
    if (std::exchange(state.FirstLaunch, false)) {
        Logger::LogMessage("Processing first launch stuff...");
        const AsyncResult<remote::Nothing> first = co_await Servers::Get().Ask(remote::RequestFirstLaunch());
        if (!first.Success()) {
            state.NoInternetConnection = true;
            // Returns before isLaunchProcessed is set, so the next check still counts as the
            // launch.
            co_return AsyncResult<>(first.ErrorCodeOrDefault(), first.ErrorMessage());
        }
        Logger::LogMessage("First launch processed.");
    }

    Logger::LogMessage("Processing launch stuff...");
    remote::RequestVersionCheck launch;
    launch.appId = state.AppId;
    if (state.FirstSave)
        launch.first = "1";
    if (state.Configuration.ForceFilesCheck)
        launch.forceFiles = "1";
    for (const std::unique_ptr<Module>& module : state.Modules)
        module->AddParametersToServerGlobalRequestParameters(launch);
    const AsyncResult<remote::Launch> answer = co_await Servers::Get().Ask(std::move(launch));
    // True only for the first check that gets as far as a reply or a failure of the launch
    // request.
    const bool isLaunch = !std::exchange(isLaunchProcessed, true);
    state.NoInternetConnection = !answer.Success();
    if (!answer.Success())
        co_return AsyncResult<>(answer.ErrorCodeOrDefault(), answer.ErrorMessage());

    isHeard = true;
    state.FirstSave = false;
    Logger::LogRequest(remote::RequestVersionCheck::path, engine::WriteRecord(answer.Result()));
    if (const std::optional<remote::LaunchInfo>& info = answer.Result().info) {
        Logger::LogMessage("Processing additional info.");
        state.NeedForceUpdate = info->needForcedUpdate;
        state.RatingEnabled = info->showRating;
        state.IsProduction = info->isProduction;
        // The value is saved for the next launch, and only if it changed: with false stored and
        // true received, exchange returns false, the two differ, and the state is saved.
        if (std::exchange(state.LocalFilesNext, info->useLocalFiles) != info->useLocalFiles)
            SaveStates();
        // Later checks leave UseLocalFiles alone, so the source of files doesn't switch in the
        // middle of a session.
        if (isLaunch)
            state.UseLocalFiles = info->useLocalFiles;
        state.DayXTimestamp = info->timeRatingReset;
        // Runs on its own; the check doesn't wait for it.
        if (info->needAppInfo)
            tasks.Start(SendAppInfo());
    }
    AsyncResult<> result;
    // A failing module doesn't keep the others from getting the answer. If several fail, the last
    // failure is returned.
    for (const std::unique_ptr<Module>& module : state.Modules)
        if (AsyncResult<> done = co_await module->ProcessServerGlobalResponse(answer.Result()); !done.Success())
            result = done;
    if (!result.Success()) {  // for example, new content couldn't be downloaded
        // The flag therefore also covers a failure after a successful answer. ZELKFeature reads it
        // to decide whether the game may continue.
        state.NoInternetConnection = true;
        Logger::LogError(result.ErrorCodeOrDefault(), result.ErrorMessage());
    }
    co_return result;
}

engine::Task<> Manager::SendAppInfo() {
    Logger::LogMessage("Sending additional app info");
    const auto sent =
        co_await Servers::Get().Ask(remote::SendAdditionalAppInfo{.appId = state.AppId, .appName = state.AppName});
    if (sent.Success())
        Logger::LogMessage("Additional App Info sent");
}

void Manager::OnPauseApplication() {
    Logger::LogMessage("Pause Application");
    // The modules go first, so that whatever they change while pausing is in the save.
    for (const std::unique_ptr<Module>& module : state.Modules)
        module->OnPauseApplication();
    SaveStates();
}

void Manager::OnResumeApplication() {
    Logger::LogMessage("Resume Application");
    for (const std::unique_ptr<Module>& module : state.Modules)
        module->OnResumeApplication();
    // Until the first launch request has ended, resuming starts no second check beside it.
    if (isLaunchProcessed && state.Configuration.VersionCheckOnResume)
        tasks.Start(CheckAgain());
}

// Drops the result to fit the task list; the outcome still reaches state.
engine::Task<> Manager::CheckAgain() { co_await VersionCheck(); }

}  // namespace framework::zelk
