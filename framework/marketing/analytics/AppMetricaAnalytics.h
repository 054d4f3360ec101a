#pragma once

#include "framework/marketing/analytics/AnalyticsService.h"

namespace framework {

// A service that accepts events unchanged. It also gets a profile of the player, which is reported as a whole.
class AppMetricaAnalytics : public AnalyticsService {
public:
    std::unique_ptr<AnalyticsService> Copy() const override { return std::make_unique<AppMetricaAnalytics>(*this); }
    std::string ConfigKey() const override { return {}; }
    void Init(const engine::Json& config) override;

    void SendEvent(const std::string& name, const EventParameters& parameters) override;
    void SendEvent(const std::string& name) override;

    void AddNumberToUserProfile(const std::string& key, double value) override;
    void AddStringToUserProfile(const std::string& key, const std::string& value) override;
    void AddBoolToUserProfile(const std::string& key, bool value) override;
    void AddCounterToUserProfile(const std::string& key, double delta) override;
    void ReportUserProfile() override;
    void SetUserProfileId(const std::string& id) override;

private:
    class Attribute {
    public:
        const char* kind;
        std::string key;
        EventValue value;
    };

    void Add(Attribute attribute);

    std::vector<Attribute> userProfile;  // counters since the last report, and all other values until they are replaced
};

}  // namespace framework
