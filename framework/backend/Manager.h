#pragma once

#include <memory>

#include "engine/base/Referable.h"
#include "engine/core/TaskList.h"
#include "framework/backend/client/FilesModule.h"
#include "framework/backend/client/GDPRModule.h"
#include "framework/backend/client/SaveManager.h"
#include "framework/backend/client/State.h"
#include "framework/backend/codes/CodesModule.h"

namespace framework {
class PurchasesModule;
}

namespace framework::zelk {

// The client of the developer's backend. At each launch it asks the backend what is new (the launch check), and gives
// each module its part of the answer.
class Manager : public ISavable, public engine::Referable {
public:
    explicit Manager(const Configuration& configuration);
    ~Manager() override;

    engine::Task<foundation::AsyncResult<>> Start();
    engine::Task<foundation::AsyncResult<>> VersionCheck();
    void SaveStates() { saveManager.SaveState(); }

    void OnPauseApplication();
    void OnResumeApplication();

    const zelk::State& State() const { return state; }
    zelk::FilesModule& FilesModule() const { return *filesModule; }
    framework::PurchasesModule& PurchasesModule() const { return *purchasesModule; }
    zelk::CodesModule& CodesModule() const { return *codesModule; }
    const zelk::GDPRModule& GDPRModule() const { return *gdprModule; }
    SaveManager& Store() { return saveManager; }

    std::optional<Save> ToSave() const override;

private:
    void LoadState();
    template <class M>
    M* Create(std::unique_ptr<M> module);
    void TellServers() const;
    engine::Task<> CheckAgain();
    engine::Task<> CheckUntilHeard();
    engine::Task<> SendAppInfo();

    zelk::State state;
    SaveManager saveManager;
    zelk::FilesModule* const filesModule;
    framework::PurchasesModule* const purchasesModule;
    zelk::CodesModule* const codesModule;
    const zelk::GDPRModule* const gdprModule;
    // isLaunchProcessed: a launch check has ended, with or without an answer. isHeard: at least one was answered.
    bool isLaunchProcessed = false, isHeard = false;
    engine::TaskList tasks;
};

}  // namespace framework::zelk
