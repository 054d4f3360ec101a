#pragma once

#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/core/Completion.h"
#include "engine/core/TaskList.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

class GDPRFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    // The service that tells the country of the player's internet address. Its key is the secret "place".
    std::string Url = "local://place/json/";
    // True: the game also starts if these services don't answer. It then uses the country that is set on the device.
    bool WorkWithoutInternet = true;
};

// Asks players to agree to the terms before the game starts, if the law of their country requires it.
class GDPRFeature : public InstantFeature {
public:
    explicit GDPRFeature(const GDPRFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    // Ends when the player may continue.
    engine::Task<> CheckForGDPR(std::string playerId);

    // Raised when the player may continue. Advertisements and analytics start only then.
    engine::Event<> OnChecked;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    engine::Task<> AskForCountry();
    engine::Task<> AskWhereItIsDue(std::string playerId);
    engine::Task<foundation::AsyncResult<std::string>> GetCountry() const;
    // Returns whether the backend has recorded the agreement.
    engine::Task<bool> AskToAgree(std::string playerId, std::string country, bool online) const;

    const GDPRFeatureConfig config;
    std::optional<engine::Completion<foundation::AsyncResult<std::string>>> askedCountry;
    engine::TaskList tasks;
};

}  // namespace framework
