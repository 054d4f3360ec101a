/*
 * Reads the template lists and panel names from the archive, and builds the ScreensController from
 * them when the feature initialises.
 */
#include "framework/screens/ScreensFeature.h"

#include "engine/base/Archive.h"
#include "framework/core/features/FeaturesInitOptions.h"
#include "framework/screens/ScreensController.h"

namespace framework {

void ScreensFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("CoreFragments", Fragments.CoreFragments)("PlayerFragments", Fragments.PlayerFragments);
    // ExternalFragments is filled in place through its pointer, so it must not be null here.
    archive("ClanFragments", Fragments.ClanFragments)("ExternalFragments", *ExternalFragments);
    archive("CouponPanel", CouponPanel)("PVPArenaLeaguesPanel", PVPArenaLeaguesPanel);
    archive("PlayerRegisterPanel", PlayerRegisterPanel);
    archive("ClanLandingPanel", ClanLandingPanel)("ClanGlobalChatPanel", ClanGlobalChatPanel);
}

ScreensFeature::ScreensFeature(const ScreensFeatureConfig& config)
    : Feature(FeatureDependencyType::Screens, "Screens Feature"), config(config) {}
// Defined here because destroying the unique_ptr needs the complete ScreensController, which the
// header only declares.
ScreensFeature::~ScreensFeature() = default;

engine::Task<foundation::AsyncResult<>> ScreensFeature::InitProcess(const FeaturesInitOptions& initOptions,
                                                                    IFeatureStorage&) {
    // The controller keeps a reference to the config, so it gets the feature's own member, which
    // lives as long as the feature.
    controller = std::make_unique<ScreensController>(config, initOptions);
    co_return foundation::AsyncResult<>();
}

}  // namespace framework
