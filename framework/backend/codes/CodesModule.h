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
        std::string id;  // the code itself
        int use = 0;     // of the same code: the first is 0
        BonusCode code;
    };
    std::vector<Cached> CachedCodes;  // older games kept them here; today the device's list of deliveries has them
    std::string usedQuery;            // the last link from which a code was taken: the phone tells it again and again
};

// Redeems bonus codes, whether typed or brought by the link that opened the game. The backend alone decides who may use
// which, and how often. A gift is noted among the device's deliveries. The player's save counts the uses of each code,
// and the backend gives the same for the same use: whatever ends the game, a gift comes once.
class CodesModule : public Module, public engine::Referable {
public:
    explicit CodesModule(const State& client);

    std::string Abbreviation() const override { return "c"; }
    std::string SaveKey() const override { return "codes_state"; }
    CodesState* ModuleState() override { return &state; }

    void SetGameCodesAdapter(ICodesAdapter* adapter);  // none: nobody grants any more
    void AddCoreCodesAdapter(ICodesAdapter* adapter);
    void RemoveCoreCodesAdapter(ICodesAdapter* adapter);

    // Why a request failed: whoever has no time now, or no answer, has not said no, and the code may still be good.
    static bool IsRefusal(std::int64_t why);
    void TryRequestCode(const std::string& code, foundation::Block<> onSuccess, foundation::FailBlock onFail);
    void CodeActivated(const BonusData& bonusData) const;  // shows what was granted elsewhere
    void CheckPendingBonusData(bool onResume);
    void OnResumeApplication() override { CheckPendingBonusData(true); }

    const BonusCodeValidator& Validator();

    std::map<std::string, int> appliedCodes;  // in the player's save, with what they have brought: how often each
    engine::Event<> onChanged;                // the state must be written now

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
    std::set<std::string> waitForStart;  // deliveries that are received only when the game starts
    BonusData received;                  // in this frame
    engine::TaskList tasks;
    engine::TaskHandle showing;
};

}  // namespace framework::zelk
