/*
 * Stands in for two analytics services by turning each call into an AskPhone call under the
 * service's own prefix. The answers are ignored, and both services share one template that differs
 * in nothing but its base class and that prefix.
 */
#include "engine/phone/Analytics.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/phone/PhoneScript.h"

namespace engine {

namespace {

// Records the calls that a phone would send, as {"call": "profile/send", "event": ..., "parameters": ...}.
template <class Service>
class NotedAnalytics : public Service {
public:
    explicit NotedAnalytics(std::string name) : name(std::move(name)) {}

    // Parameters are passed on as they are, nested or not, for both services.
    void Send(std::string event, Json parameters) override {
        AskPhone(name + "/send", {{"event", event}, {"parameters", parameters}});
    }
    void SetUser(std::string id) override { AskPhone(name + "/user", {{"id", id}}); }
    void Report(std::string what, Json data) override { AskPhone(name + "/report", {{"what", what}, {"data", data}}); }

private:
    // The part before the slash: "typed" makes "typed/send", "typed/user" and "typed/report".
    const std::string name;
};

}  // namespace

template <>
std::unique_ptr<ProfileAnalytics> PhoneService<ProfileAnalytics>::StandIn() {
    return std::make_unique<NotedAnalytics<ProfileAnalytics>>("profile");
}

template <>
std::unique_ptr<TypedAnalytics> PhoneService<TypedAnalytics>::StandIn() {
    return std::make_unique<NotedAnalytics<TypedAnalytics>>("typed");
}

}  // namespace engine
