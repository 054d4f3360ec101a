#include "engine/phone/Updates.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Enums.h"
#include "engine/phone/PhoneMemory.h"
#include "engine/phone/PhoneScript.h"

namespace engine {

namespace {

// Reads from phone/updates.json whether there is a newer version: {"state": "Available"}.
class ScriptedUpdates : public Updates {
public:
    ScriptedUpdates() { Recall("updates", *this); }

    void Describe(Archive& archive) { archive("state", state); }

    void Check(Done<UpdateState> done) override {
        const std::optional<Json> answer = AskPhone("updates/check");
        if (IsSilent(answer))
            return;
        if (answer && answer->is_string())
            state =
                static_cast<UpdateState>(EnumNames::Of<UpdateState>().ValueOf(answer->get<std::string>()).value_or(0));
        Later([done = std::move(done), now = state] { done(now); });
    }
    bool CanStart() const override { return state == UpdateState::Available; }
    void Start(Done<std::string> done) override {
        const std::optional<Json> answer = AskPhone("updates/start");
        if (IsSilent(answer))
            return;
        std::string whyNot = CanStart() ? "" : "NotAvailable";
        if (answer && answer->is_string())
            whyNot = answer->get<std::string>();
        Later([done = std::move(done), whyNot] { done(whyNot); });
    }

private:
    UpdateState state = UpdateState::None;
};

}  // namespace

template <>
std::unique_ptr<Updates> PhoneService<Updates>::StandIn() {
    return std::make_unique<ScriptedUpdates>();
}

}  // namespace engine
