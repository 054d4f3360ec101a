/*
 * Declares the configuration that names the templates and panels of the screens, and the feature
 * that owns the controller opening them. InitProcess creates the controller, so CoreScreensSystem
 * has nothing to refer to before that.
 */
#pragma once

#include <memory>
#include <string>

#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/screens/FragmentsSystem.h"

namespace framework {
class ScreensController;

class ScreensFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    FragmentTemplates Fragments;
    // Copying the config copies only the pointer, so the feature's copy shares this object with
    // the original.
    std::shared_ptr<framework::ExternalFragments> ExternalFragments = std::make_shared<framework::ExternalFragments>();
    std::string CouponPanel, PVPArenaLeaguesPanel, PlayerRegisterPanel;
    std::string ClanLandingPanel, ClanGlobalChatPanel;
};

class ScreensFeature : public Feature {
public:
    explicit ScreensFeature(const ScreensFeatureConfig& config);
    ~ScreensFeature() override;

    // Can only be used after the feature has started.
    ScreensController& CoreScreensSystem() const { return *controller; }

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;

    // Declared before controller and therefore destroyed after it, as the controller refers to it.
    const ScreensFeatureConfig config;
    std::unique_ptr<ScreensController> controller;
};

}  // namespace framework
