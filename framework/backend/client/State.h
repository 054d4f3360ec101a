#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "foundation/CommonKeys.h"
#include "framework/backend/client/Configuration.h"
#include "framework/backend/client/Module.h"

namespace framework::zelk {

class State {
public:
    State();

    void Describe(engine::Archive& archive);
    std::string ActiveModulesString() const;  // the letters of the active modules: "fic"
    bool IsStarted() const { return !Configuration.ApiKey.empty(); }

    bool FirstLaunch = true;            // true until the game has reported the installation, or has tried to
    bool NoInternetConnection = false;  // the last launch check of this run, or its download, has failed
    bool FirstSave = true;              // true until a launch check was answered
    int SDKVersion = 1;
    bool NeedForceUpdate = false, RatingEnabled = false;
    bool IsProduction = true;  // false if the backend has said in this run that this isn't a released game
    // True: downloaded content is ignored. The backend's answer is applied only at the start, so that nothing changes
    // during a battle.
    bool UseLocalFiles = false;
    bool LocalFilesNext = false;  // the backend's last answer; applies to the next run
    std::int64_t DayXTimestamp = 0;

    std::string AppName, AppId, AppVersion;
    std::string DeviceModel, DeviceId, DeviceOSVersion, CurrentLocale;
    std::string DeviceOS = foundation::CommonKeys::osName;

    zelk::Configuration Configuration;
    std::vector<std::unique_ptr<Module>> Modules;
};

}  // namespace framework::zelk
