#pragma once

#include "framework/marketing/analytics/AnalyticsService.h"

namespace framework {

// Takes flat events of texts, 64-bit whole numbers and fractions, and leaves out the rest.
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
