/*
 * Answers questions about tracking and the advertising id, with the script able to replace the
 * ordinary answers. The status and the id are kept between runs. Ask sets the status, and
 * AdvertisingId gives out the kept id only while that status is Authorized.
 */
#include "engine/phone/Tracking.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/data/RandomKeys.h"
#include "engine/phone/PhoneMemory.h"
#include "engine/phone/PhoneScript.h"

namespace engine {

namespace {

class ScriptedTracking : public Tracking {
public:
    ScriptedTracking() { Recall("tracking", *this); }

    void Describe(Archive& archive) { archive("status", status)("id", id); }

    TrackingStatus Status() const override { return status; }
    void Ask(Done<TrackingStatus> done) override {
        const std::optional<Json> answer = AskPhone("tracking/ask");
        if (IsSilent(answer))
            return;
        const std::string name = answer && answer->is_string() ? answer->get<std::string>() : "Authorized";
        // The script gives the status by name; an unknown name becomes the status with the value
        // 0.
        status = static_cast<TrackingStatus>(EnumNames::Of<TrackingStatus>().ValueOf(name).value_or(0));
        Remember("tracking", *this);
        Later([done = std::move(done), now = status] { done(now); });
    }
    // The script's answer can be an error, {"error": "..."}, or "elsewhere" for an answer from another thread.
    void AdvertisingId(Done<std::string> done, Done<std::string> fail) override {
        const std::optional<Json> answer = AskPhone("tracking/id");
        if (IsSilent(answer))
            return;
        // An error goes to `fail` alone, and returns before an id is created.
        if (answer && answer->is_object())
            return Later([fail = std::move(fail), why = answer->value("error", "")] { fail(why); });
        // The id is created even without permission, so a player who agrees later gets this same
        // one.
        if (id.empty()) {
            id = RandomKeys::Get().Identifier();
            Remember("tracking", *this);
        }
        const std::string now = status == TrackingStatus::Authorized ? id : "00000000-0000-0000-0000-000000000000";
        // OnOtherThread waits for its thread, so the references to `done` and `now` stay valid.
        // Here the callback has ended before this method returns.
        if (answer && *answer == "elsewhere")
            return OnOtherThread([&] { done(now); });
        Later([done = std::move(done), now] { done(now); });
    }
    void OpenSettings() override { AskPhone("tracking/settings"); }

private:
    TrackingStatus status = TrackingStatus::Authorized;  // as if the player had already agreed
    std::string id;
};

}  // namespace

template <>
std::unique_ptr<Tracking> PhoneService<Tracking>::StandIn() {
    return std::make_unique<ScriptedTracking>();
}

}  // namespace engine
