#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "foundation/CommonKeys.h"
#include "framework/backend/client/Configuration.h"
#include "framework/backend/client/Module.h"

namespace framework::zelk {

// What the client knows of this device, and what the backend has told it at the launch.
class State {
public:
    State();  // asks the device

    void Describe(engine::Archive& archive);  // what outlasts the run
    std::string ActiveModulesString() const;  // their letters: "fic"
    bool IsStarted() const { return !Configuration.ApiKey.empty(); }

    bool FirstLaunch = true;            // until the installation has been announced
    bool NoInternetConnection = false;  // a launch check has failed in this run, and none succeeded since
    bool FirstSave = true;              // until a launch check was answered
    int SDKVersion = 1;
    bool NeedForceUpdate = false, RatingEnabled = false;
    bool IsProduction = true;     // until an answer of this run says that this is no released game
    bool UseLocalFiles = false;   // as this run began with: no battle changes half-way
    bool LocalFilesNext = false;  // what was answered last
    std::int64_t DayXTimestamp = 0;

    std::string AppName, AppId, AppVersion;
    std::string DeviceModel, DeviceId, DeviceOSVersion, CurrentLocale;
    std::string DeviceOS = foundation::CommonKeys::osName;

    zelk::Configuration Configuration;
    std::vector<std::unique_ptr<Module>> Modules;
};

}  // namespace framework::zelk
