#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/marketing/games/BannerData.h"
#include "framework/marketing/games/GameIconsLoader.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {

class QNGamesFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string androidUrl, iOSUrl;
    int listTimeout = 5;  // seconds
};

// The list of games is only loaded when it is about to be shown.
class QNGamesFeature : public InstantFeature, public ICoreSaveable, public foundation::OperationOwner {
public:
    explicit QNGamesFeature(const QNGamesFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    foundation::Operation<> LoadBanners();
    bool DataLoaded() const { return dataLoaded; }
    bool TryCountLeft() const { return tryCount < MaxTryCount; }
    const std::vector<BannerData>& Banners() const { return bannersData; }

    foundation::Operation<GameIconsLoader::Texture> LoadBanner(BannerData banner);  // loads the game's icon

    std::string SaveKey() const override { return "qngames"; }
    void DescribeState(engine::Archive& state) override;

private:
    static constexpr int MaxTryCount = 3;

    foundation::Operation<> Load();

    const QNGamesFeatureConfig config;
    std::vector<BannerData> bannersData;
    bool dataLoaded = false;
    int tryCount = 0;  // the number of failed attempts
    std::optional<foundation::Operation<>> loading;
    // When each icon was last downloaded, in Unix seconds; the keys are the banners' ids.
    std::map<std::string, std::int64_t> bannersUpdateTime;
    GameIconsLoader icons;
};

}  // namespace framework
