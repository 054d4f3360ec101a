#pragma once

#include <string>

#include "engine/base/Archive.h"
#include "foundation/AsyncResult.h"
#include "framework/backend/client/SaveManager.h"

namespace remote {
struct Launch;
struct RequestVersionCheck;
}  // namespace remote

namespace framework::zelk {

class ModuleState {
public:
    virtual ~ModuleState() = default;
    virtual void Describe(engine::Archive& archive) { archive("active", isActive); }

    bool isActive = false;
};

// One part of the backend's client, such as purchases or bonus codes.
class Module : public ISavable {
public:
    virtual std::string Abbreviation() const = 0;  // the module's letter in the launch check
    virtual std::string SaveKey() const { return {}; }
    virtual zelk::ModuleState* ModuleState() = 0;  // null if the module saves nothing
    void Load(const std::string& saved);           // ignores a damaged state
    std::optional<Save> ToSave() const override;

    virtual void AddParametersToServerGlobalRequestParameters(remote::RequestVersionCheck& launch) {}
    virtual engine::Task<foundation::AsyncResult<>> ProcessServerGlobalResponse(const remote::Launch& answer);
    virtual void OnPauseApplication() {}
    virtual void OnResumeApplication() {}

    void Activate();
};

}  // namespace framework::zelk
