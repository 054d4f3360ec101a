#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/TaskList.h"
#include "foundation/Block.h"
#include "framework/backend/client/Module.h"
#include "framework/backend/codes/BonusCodeValidator.h"
#include "framework/backend/codes/BonusData.h"

namespace framework::zelk {
class State;

// Codes that are being used, and those whose rewards the player may not have yet.
class CodesState : public ModuleState {
public:
    void Describe(engine::Archive& archive) override;

    std::map<std::string, std::string> openUses;  // by code: the id of the use whose answer has not come
    struct Cached {
        std::string use;
        BonusCode code;
    };
    std::vector<Cached> CachedCodes;
    std::string usedQuery;  // the last link from which a code was taken: the phone tells it again and again
};

// Redeems bonus codes, whether typed or brought by the link that opened the game. The backend alone decides who may use
// which, and how often. Each use has an id of its own, so that one whose answer was lost can be asked for again, and a
// gift is kept on the device until the player's save has it: whatever ends the game, it comes once.
class CodesModule : public Module {
public:
    explicit CodesModule(const State& client);

    std::string Abbreviation() const override { return "c"; }
    std::string SaveKey() const override { return "codes_state"; }
    CodesState* ModuleState() override { return &state; }

    void SetGameCodesAdapter(ICodesAdapter* adapter);  // none: nobody grants any more
    void AddCoreCodesAdapter(ICodesAdapter* adapter);
    void RemoveCoreCodesAdapter(ICodesAdapter* adapter);

    void TryRequestCode(const std::string& code, foundation::Block<> onSuccess, foundation::FailBlock onFail);
    void CodeActivated(const BonusData& bonusData) const;  // shows what was granted elsewhere
    void CheckPendingBonusData(bool onResume);
    void OnResumeApplication() override { CheckPendingBonusData(true); }

    const BonusCodeValidator& Validator();

    std::vector<std::string>
        appliedUses;                   // the latest ones whose gifts are in the player's save, where these stand, too
    std::function<bool()> writeState;  // now; false: there is no room

private:
    std::vector<ICodesAdapter*> Adapters() const;
    bool Had(const std::string& use) const;
    std::optional<std::string> Begin(const std::string& code);
    void EndUse(const std::string& code, const std::string& use);
    BonusData Grant(const CodesState::Cached& cached);
    void Request(const std::string& code, foundation::Block<bool> onGift, foundation::FailBlock onFail);
    engine::Task<> CheckPending(bool onResume);
    bool WaitsForStart(const BonusCode& code) const;
    void CheckCachedCodes(bool atStart);
    engine::Task<> KeepAndForget(std::vector<std::string> uses);

    const State& client;
    CodesState state;
    ICodesAdapter* gameCodesAdapter = nullptr;
    std::vector<ICodesAdapter*> coreCodesAdapterList;
    std::unique_ptr<BonusCodeValidator> validator;
    engine::TaskList tasks;
};

}  // namespace framework::zelk
