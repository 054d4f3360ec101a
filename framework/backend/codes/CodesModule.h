#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"
#include "engine/core/TaskList.h"
#include "foundation/Block.h"
#include "framework/backend/client/Module.h"
#include "framework/backend/codes/BonusCodeValidator.h"
#include "framework/backend/codes/BonusData.h"

namespace framework {
struct Delivery;
}

namespace framework::zelk {
class State;

class CodesState : public ModuleState {
public:
    void Describe(engine::Archive& archive) override;

    struct Cached {
        std::string id;  // the code, if the save contains it
        int use = 0;     // how often the code was used before
        BonusCode code;
    };
    // Rewards that older versions of the game stored here; they are moved to the device's list of deliveries.
    std::vector<Cached> CachedCodes;
    // The last link whose code was redeemed or refused; the phone reports the same link again and again.
    std::string usedQuery;
};

// Redeems bonus codes that the player types, or that are in the link that opened the game. Each reward arrives exactly
// once, even if the game is killed meanwhile.
class CodesModule : public Module, public engine::Referable {
public:
    explicit CodesModule(const State& client);

    std::string Abbreviation() const override { return "c"; }
    std::string SaveKey() const override { return "codes_state"; }
    CodesState* ModuleState() override { return &state; }

    void SetGameCodesAdapter(ICodesAdapter* adapter);  // null: rewards wait
    void AddCoreCodesAdapter(ICodesAdapter* adapter);
    void RemoveCoreCodesAdapter(ICodesAdapter* adapter);

    // True: the backend has refused the code. False: the backend hasn't answered or was busy, so the code may
    // still be valid.
    static bool IsRefusal(std::int64_t why);
    void TryRequestCode(const std::string& code, foundation::Block<> onSuccess, foundation::FailBlock onFail);
    void CodeActivated(const BonusData& bonusData) const;
    void CheckPendingBonusData(bool onResume);
    void OnResumeApplication() override { CheckPendingBonusData(true); }

    const BonusCodeValidator& Validator();

    std::map<std::string, int> appliedCodes;  // how often each code was used; saved together with the rewards
    engine::Event<> onChanged;

private:
    std::vector<ICodesAdapter*> Adapters() const;
    int NextUse(const std::string& code) const;
    void Note(const std::string& code, int use, const BonusCode& gift);
    void NoteCached();
    bool Receive(const Delivery& delivery);
    engine::Task<> ShowReceived();
    void Request(const std::string& code, bool atStart, foundation::Block<bool> onGift, foundation::FailBlock onFail);
    engine::Task<> CheckPending(bool onResume);
    void OnAnswered(const std::string& query);

    const State& client;
    CodesState state;
    ICodesAdapter* gameCodesAdapter = nullptr;
    std::vector<ICodesAdapter*> coreCodesAdapterList;
    std::unique_ptr<BonusCodeValidator> validator;
    std::set<std::string> waitForStart;  // ids of deliveries that can be given only when the game starts
    BonusData received;                  // rewards given in this frame that still have to be shown
    engine::TaskList tasks;
    engine::TaskHandle showing;
};

}  // namespace framework::zelk
