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

    std::string Url =
        "local://place/json/";  // tells from which country an address asks; its key is the setting "place"
    // Without an answer the device's own country counts, and whoever agrees may play though nobody notes it.
    bool WorkWithoutInternet = true;
};

// Before the game goes on, players from countries with such a law are asked to agree to its terms.
class GDPRFeature : public InstantFeature {
public:
    explicit GDPRFeature(const GDPRFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    // Ends when the player may go on.
    engine::Task<> CheckForGDPR(std::string playerId);

    // He may. Advertisements, analytics and attribution wait for it: before, nobody hears of him.
    engine::Event<> OnChecked;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    engine::Task<> AskForCountry();
    engine::Task<> AskWhereItIsDue(std::string playerId);
    engine::Task<foundation::AsyncResult<std::string>> GetCountry() const;
    engine::Task<bool> AskToAgree(std::string playerId, std::string country, bool online) const;  // it is noted

    const GDPRFeatureConfig config;
    std::optional<engine::Completion<foundation::AsyncResult<std::string>>> earlier;  // the country of a new player
    engine::TaskList tasks;
};

}  // namespace framework
