/*
 * Turns the configuration into the list of features that this run of the game has. Build walks a
 * fixed table, takes each kind's maker from FeatureKinds and its settings from GCConfig, and hands
 * the created features to a new FeatureStorage. Nothing is initialized here; that begins with
 * FeatureStorage::Initialize. Libraries must have registered their kinds before Build runs, since
 * a kind without a maker is silently left out.
 */
#include "framework/core/features/FeatureStorageBuilder.h"

#include <utility>
#include <vector>

#include "framework/core/features/FeatureKinds.h"
#include "framework/core/features/GCConfig.h"

namespace framework {

namespace {

// Always: created with default settings if the data has none. WhenEnabled: needs a configuration
// whose Enabled is true. WhenConfigured: needs a configuration, whatever its Enabled says. With
// Enabled false, for example, Social is still created but Ads isn't, and Save is created even
// without an entry.
enum class Made { Always, WhenEnabled, WhenConfigured };

// Features are created in this order. They start in the order that Feature::WaitsFor demands.
constexpr std::pair<FeatureDependencyType, Made> order[] = {
    {FeatureDependencyType::Analytics, Made::WhenEnabled},
    {FeatureDependencyType::Localization, Made::Always},
    {FeatureDependencyType::Alerts, Made::Always},
    {FeatureDependencyType::Notifications, Made::Always},
    {FeatureDependencyType::BackPress, Made::Always},
    {FeatureDependencyType::Chronometer, Made::WhenEnabled},
    {FeatureDependencyType::ZELK, Made::WhenEnabled},
    {FeatureDependencyType::ZELKFiles, Made::WhenEnabled},
    {FeatureDependencyType::CoreDefaults, Made::Always},
    {FeatureDependencyType::GDPR, Made::Always},
    {FeatureDependencyType::AppUpdate, Made::WhenEnabled},
    {FeatureDependencyType::Rate, Made::Always},
    {FeatureDependencyType::AppTracking, Made::Always},
    {FeatureDependencyType::Ads, Made::WhenEnabled},
    {FeatureDependencyType::Referrals, Made::WhenEnabled},
    {FeatureDependencyType::GameServer, Made::WhenEnabled},
    {FeatureDependencyType::Screens, Made::WhenEnabled},
    {FeatureDependencyType::QNGames, Made::WhenEnabled},
    {FeatureDependencyType::DropItemSystem, Made::WhenEnabled},
    {FeatureDependencyType::Clans, Made::WhenEnabled},
    {FeatureDependencyType::LocalNotifications, Made::WhenEnabled},
    {FeatureDependencyType::SaveExchange, Made::WhenEnabled},
    {FeatureDependencyType::Save, Made::Always},
    {FeatureDependencyType::Vibration, Made::Always},
    {FeatureDependencyType::Settings, Made::Always},
    {FeatureDependencyType::AutoClickerDetector, Made::WhenEnabled},
    {FeatureDependencyType::Offers, Made::WhenEnabled},
    {FeatureDependencyType::PVPArena, Made::WhenEnabled},
    {FeatureDependencyType::BattlePass, Made::WhenEnabled},
    {FeatureDependencyType::Social, Made::WhenConfigured},
    {FeatureDependencyType::Quests, Made::WhenEnabled},
};

}  // namespace

// A null configuration is accepted here and rejected only by Build. The events are kept by
// reference, so they must outlive the builder.
FeatureStorageBuilder::FeatureStorageBuilder(std::shared_ptr<const GCConfig> config, IAppEvents& appEvents)
    : config(std::move(config)), appEvents(appEvents) {}

std::unique_ptr<FeatureStorage> FeatureStorageBuilder::Build() const {
    if (!config)
        throw NoGameCoreConfigException("Set the GCSettings to GCBehaviour object.");
    std::vector<std::unique_ptr<Feature>> features;
    const auto& makers = FeatureKinds::Get().All();
    for (const auto& [kind, made] : order) {
        const auto maker = makers.find(kind);
        const FeatureConfig* own = config->Of(kind);
        // The order of the tests matters: Enabled is read only once it is known that there is a
        // configuration. A kind that gets past this line needs a maker from FeatureKinds::Add,
        // because AddConfig leaves the feature function empty and calling it would throw.
        if (maker == makers.end() || (made != Made::Always && (!own || (made == Made::WhenEnabled && !own->Enabled))))
            continue;
        // Default settings live only until the end of this statement, which is why a feature's
        // constructor has to copy what it keeps.
        features.push_back(maker->second.feature(own ? *own : *maker->second.config(), appEvents));
    }
    return std::make_unique<FeatureStorage>(std::move(features));
}

}  // namespace framework
