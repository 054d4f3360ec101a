#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/marketing/updates/AppUpdater.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace engine {
struct Sprite;
}

namespace framework {

// Fields without a value keep the template's look.
class AppUpdateNewsView {
public:
    void Describe(engine::Archive& archive);

    std::shared_ptr<const engine::Sprite> Background, GameIcon;
    std::optional<engine::Color> HeaderColor, DescriptionColor, ChangesColor;
};

class AppUpdateFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    bool AutoStartUpdate = false;
    AppUpdateNewsView AppUpdateNewsViewConfig;
};

class AppUpdateFeatureParams {
public:
    void Describe(engine::Archive& archive);

    bool ShowNewUpdateAlert = false, ShowNewUpdateAlertForNewUsers = false;
    std::string HeaderKey, DescriptionKey;
    std::vector<std::string> ChangeKeysList;
};

// Prevents the game from starting if it is too old for its servers and there is an update. After an update, it shows
// once what is new.
class AppUpdateFeature : public Feature, public ICoreSaveable {
public:
    explicit AppUpdateFeature(const AppUpdateFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    const AppUpdateFeatureParams& ParamsConfig() const { return params; }
    const framework::AppUpdateNewsView& AppUpdateNewsView() const { return config.AppUpdateNewsViewConfig; }

    // Shows the news if this version has any and the player hasn't seen them; called by the menu.
    bool TryShowAlert();

    std::string SaveKey() const override { return "Quarnel.GameCore.Features.AppUpdate.AppUpdateFeature"; }
    void DescribeState(engine::Archive& state) override;
    void StateRead(bool found) override;

private:
    // Ends when the game can start. If the game is too old and there is an update, this never ends, and the alert
    // stays.
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void OnUpdateDetected();

    const AppUpdateFeatureConfig config;
    AppUpdateFeatureParams params;
    const AppUpdater updater;
    std::string LastBundleVersion;  // the player isn't shown the news of versions up to this one
};

}  // namespace framework
