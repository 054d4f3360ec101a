/*
 * Flattens events to the few types this service accepts, and sends profile texts and flags at once
 * as properties. Nothing is stored here, so ReportUserProfile is not overridden. Numbers and
 * counters for the profile end in the empty methods of the base class.
 */
#include "framework/marketing/analytics/FirebaseAnalytics.h"

#include <nlohmann/json.hpp>

#include "engine/phone/Analytics.h"
#include "foundation/Logger.h"

namespace framework {

using engine::Json;
using engine::TypedAnalytics;

void FirebaseAnalytics::SendEvent(const std::string& name, const EventParameters& parameters) {
    if (name == "purchase")
        return;  // this service hears of purchases from the phone's store
    if (name == "Post install") {
        // Runs this method once more under the new name, which matches neither check, so it goes
        // straight to sending. The event under its own name then follows below.
        SendEvent("post_install_firebase", parameters);
        foundation::Logger::Log("FirebaseAnalytics", "Firebase post install sent");
    }
    // For example, {{"amount", 5}, {"id", std::int64_t{7}}, {"clan", nullptr}} becomes {"id": 7,
    // "clan": "null"}, because 5 is a 32-bit integer.
    Json flat = Json::object();
    for (const auto& [key, value] : parameters)
        if (value.IsNull())
            flat[key] = "null";
        else if (value.As<std::string>() || value.As<double>() || value.As<std::int64_t>())
            flat[key] = value.ToJson();
    TypedAnalytics::Get().Send(name, std::move(flat));
}

void FirebaseAnalytics::SendEvent(const std::string& name) { TypedAnalytics::Get().Send(name, nullptr); }

void FirebaseAnalytics::AddStringToUserProfile(const std::string& key, const std::string& value) {
    TypedAnalytics::Get().Report("property", {{key, value}});
}

void FirebaseAnalytics::AddBoolToUserProfile(const std::string& key, bool value) {
    AddStringToUserProfile(key, value ? "true" : "false");
}

void FirebaseAnalytics::SetUserProfileId(const std::string& id) { TypedAnalytics::Get().SetUser(id); }

}  // namespace framework
