/*
 * Answers crash reporting calls from the phone script: each call is noted there, and only Check
 * has a callback, which runs at the next frame.
 */
#include "engine/phone/CrashReporter.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/phone/PhoneScript.h"

namespace engine {

namespace {

class NotedReports : public CrashReporter {
public:
    // Without a scripted answer the result is true; the script must answer false to get false.
    void Check(Done<bool> done) override {
        const std::optional<Json> answer = AskPhone("crashes/check");
        if (!IsSilent(answer))
            Later([done = std::move(done), there = IsYes(answer)] { done(there); });
    }
    void Record(std::string text, std::string stack) override {
        AskPhone("crashes/record", {{"text", text}, {"stack", stack}});
    }
    void SetUser(std::string id) override { AskPhone("crashes/user", {{"id", id}}); }
};

}  // namespace

template <>
std::unique_ptr<CrashReporter> PhoneService<CrashReporter>::StandIn() {
    return std::make_unique<NotedReports>();
}

}  // namespace engine
