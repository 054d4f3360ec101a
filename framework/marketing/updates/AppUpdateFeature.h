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

// How the news look, where they differ from their template.
class AppUpdateNewsView {
public:
    void Describe(engine::Archive& archive);

    std::shared_ptr<const engine::Sprite> Background, GameIcon;
    std::optional<engine::Color> HeaderColor, DescriptionColor, ChangesColor;
};

class AppUpdateFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    bool AutoStartUpdate = false;  // the phone updates the game at once, where it can
    AppUpdateNewsView AppUpdateNewsViewConfig;
};

class AppUpdateFeatureParams {
public:
    void Describe(engine::Archive& archive);

    bool ShowNewUpdateAlert = false, ShowNewUpdateAlertForNewUsers = false;
    std::string HeaderKey, DescriptionKey;  // of texts, as all here
    std::vector<std::string> ChangeKeysList;
};

// Keeps a game from starting that is too old for its servers, and tells once what a new one brings.
class AppUpdateFeature : public Feature, public ICoreSaveable {
public:
    explicit AppUpdateFeature(const AppUpdateFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    const AppUpdateFeatureParams& ParamsConfig() const { return params; }
    const framework::AppUpdateNewsView& AppUpdateNewsView() const { return config.AppUpdateNewsViewConfig; }

    bool TryShowAlert();  // the news, if they are still to be told. The game says when it is a good moment

    std::string SaveKey() const override { return "Quarnel.GameCore.Features.AppUpdate.AppUpdateFeature"; }
    void DescribeState(engine::Archive& state) override;
    void StateRead(bool found) override;

private:
    // Ends when the game may go on, which it may not behind the alert.
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void OnUpdateDetected();

    const AppUpdateFeatureConfig config;
    AppUpdateFeatureParams params;
    const AppUpdater updater;
    std::string LastBundleVersion;  // whose news the player has been told
};

}  // namespace framework
