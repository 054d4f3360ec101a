#pragma once

#include <string>

#include "foundation/AsyncResult.h"
#include "framework/backend/client/SaveManager.h"
#include "remote/Backend.h"

namespace framework::zelk {

// What a module keeps between two runs.
class ModuleState {
public:
    virtual ~ModuleState() = default;
    virtual void Describe(engine::Archive& archive) { archive("active", isActive); }

    bool isActive = false;
};

// One duty of the backend's client. Each takes part in the launch check.
class Module : public ISavable {
public:
    virtual std::string Abbreviation() const = 0;       // its letter in the launch check
    virtual std::string SaveKey() const { return {}; }  // of its state in the client's file
    virtual zelk::ModuleState* ModuleState() = 0;       // none: it keeps nothing
    void Load(const std::string& saved);                // its state as text; what is damaged counts as none
    std::optional<Save> ToSave() const override;

    virtual void AddParametersToServerGlobalRequestParameters(remote::RequestVersionCheck& launch) {}
    virtual engine::Task<foundation::AsyncResult<>> ProcessServerGlobalResponse(const remote::Launch& answer);
    virtual void OnPauseApplication() {}
    virtual void OnResumeApplication() {}

    void Activate();
};

}  // namespace framework::zelk
