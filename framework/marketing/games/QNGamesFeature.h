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

    std::string androidUrl, iOSUrl;  // of the list, by the kind of phone
    int timeoutLoadIcon = 5;         // seconds, for the list
};

// The makers' other games. Nobody is asked for them before somebody wants to show them.
class QNGamesFeature : public InstantFeature, public ICoreSaveable, public foundation::OperationOwner {
public:
    explicit QNGamesFeature(const QNGamesFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    // Asks for the list, three times at most in a run. Ends when it is here, or when nothing more is to be hoped.
    foundation::Operation<> LoadBanners();
    bool DataLoaded() const { return dataLoaded; }
    bool TryCountLeft() const { return tryCount < MaxTryCount; }
    const std::vector<BannerData>& Banners() const { return bannersData; }  // in the makers' order

    foundation::Operation<GameIconsLoader::Texture> LoadBanner(BannerData banner);  // its icon

    std::string SaveKey() const override { return "qngames"; }
    void DescribeState(engine::Archive& state) override;

private:
    static constexpr int MaxTryCount = 3;

    foundation::Operation<> Load();

    const QNGamesFeatureConfig config;
    std::vector<BannerData> bannersData;
    bool dataLoaded = false;
    int tryCount = 0;  // those that failed
    std::optional<foundation::Operation<>> loading;
    std::map<std::string, std::int64_t> bannersUpdateTime;  // Unix seconds of the last download, by the banner's id
    GameIconsLoader icons;
};

}  // namespace framework
