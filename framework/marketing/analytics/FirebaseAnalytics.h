#pragma once

#include "framework/marketing/analytics/AnalyticsService.h"

namespace framework {

// A service that accepts texts, 64-bit integers and fractions, without nesting. Null is sent as the text "null", and
// all other values are left out.
class FirebaseAnalytics : public AnalyticsService {
public:
    std::unique_ptr<AnalyticsService> Copy() const override { return std::make_unique<FirebaseAnalytics>(*this); }
    std::string ConfigKey() const override { return {}; }

    void SendEvent(const std::string& name, const EventParameters& parameters) override;
    void SendEvent(const std::string& name) override;

    void AddStringToUserProfile(const std::string& key, const std::string& value) override;
    void AddBoolToUserProfile(const std::string& key, bool value) override;
    void SetUserProfileId(const std::string& id) override;
};

}  // namespace framework
