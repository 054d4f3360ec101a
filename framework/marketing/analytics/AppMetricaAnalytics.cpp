/*
 * Passes events on at once, but collects profile values in userProfile until ReportUserProfile
 * sends them as one array. Two rules apply there. A counter entry is a change, so every entry is
 * kept until it is sent and then dropped. Any other value is a state, so a newer one replaces it,
 * and it is sent again with each report.
 */
#include "framework/marketing/analytics/AppMetricaAnalytics.h"

#include <nlohmann/json.hpp>

#include "engine/phone/Analytics.h"

namespace framework {

using engine::Json;
using engine::ProfileAnalytics;

// Entries are recognised as counters by comparing this pointer, not the letters. A counter must be
// made with this constant, not with a literal of the same text.
static constexpr const char* counter = "customCounter";

void AppMetricaAnalytics::Init(const Json&) { userProfile.clear(); }

void AppMetricaAnalytics::SendEvent(const std::string& name, const EventParameters& parameters) {
    ProfileAnalytics::Get().Send(name, parameters.ToJson());
}

void AppMetricaAnalytics::SendEvent(const std::string& name) { ProfileAnalytics::Get().Send(name, nullptr); }

void AppMetricaAnalytics::AddNumberToUserProfile(const std::string& key, double value) {
    Add({"customNumber", key, value});
}

void AppMetricaAnalytics::AddStringToUserProfile(const std::string& key, const std::string& value) {
    Add({"customString", key, value});
}

void AppMetricaAnalytics::AddBoolToUserProfile(const std::string& key, bool value) { Add({"customBool", key, value}); }

void AppMetricaAnalytics::AddCounterToUserProfile(const std::string& key, double delta) {
    // Does not go through Add, which would remove a plain value of the same key. Deltas of 1 and 2
    // for one key stay two entries.
    userProfile.push_back({counter, key, delta});
}

void AppMetricaAnalytics::Add(Attribute attribute) {
    // Only the key is compared, not the kind: a text "level" replaces an earlier number "level".
    std::erase_if(userProfile, [&](const Attribute& old) { return old.kind != counter && old.key == attribute.key; });
    userProfile.push_back(std::move(attribute));
}

void AppMetricaAnalytics::ReportUserProfile() {
    Json profile = Json::array();
    for (const Attribute& attribute : userProfile)
        profile.push_back({{"kind", attribute.kind}, {"key", attribute.key}, {"value", attribute.value.ToJson()}});
    ProfileAnalytics::Get().Report("profile", std::move(profile));
    // Counters left here would be counted again by the next report.
    std::erase_if(userProfile, [](const Attribute& attribute) { return attribute.kind == counter; });
}

void AppMetricaAnalytics::SetUserProfileId(const std::string& id) { ProfileAnalytics::Get().SetUser(id); }

}  // namespace framework
