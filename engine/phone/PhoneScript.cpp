#include "engine/phone/PhoneScript.h"

#include <nlohmann/json.hpp>
#include <thread>
#include <utility>

#include "engine/base/Singles.h"
#include "engine/core/App.h"
#include "engine/core/Waits.h"

namespace engine {

namespace {

struct ScriptOfPhone {
    Script script;
};

// Takes its parameters by value because the coroutine outlives the call that starts it; a
// reference could dangle during the wait.
Task<> WaitAndCall(float realSeconds, std::function<void()> call) {
    co_await RealSeconds(realSeconds);
    call();
}

}  // namespace

Script& PhoneScript() { return Singles::Now().Of<ScriptOfPhone>().script; }

std::optional<Json> AskPhone(std::string_view operation, const Json& details) {
    PhoneScript().Note(operation, details);
    return PhoneScript().Take(operation);
}

std::optional<Json> AskPhone(std::string_view operation) { return AskPhone(operation, Json::object()); }

bool IsSilent(const std::optional<Json>& scripted) { return scripted && *scripted == "silent"; }

// Only false is a no: null, 0 or a string also counts as yes.
bool IsYes(const std::optional<Json>& scripted) { return !scripted || *scripted != false; }

void OnOtherThread(const std::function<void()>& call) { std::thread(call).join(); }

void Later(std::function<void()> call) { App::Get().AtNextFrame(std::move(call)); }

void Later(float realSeconds, std::function<void()> call) {
    App::Get().Start(WaitAndCall(realSeconds, std::move(call)));
}

}  // namespace engine
