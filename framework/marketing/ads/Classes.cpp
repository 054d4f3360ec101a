/*
 * Makes the advertisement code known to the engine and the framework. RegisterAds enters the
 * feature together with its configuration type, then two components, and finally the two
 * SkAdNetwork classes under their common base Record.
 */
#include "framework/marketing/ads/Classes.h"

#include "engine/base/AddAs.h"
#include "engine/base/Classes.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/marketing/ads/AdsDebugModeController.h"
#include "framework/marketing/ads/AdsFeature.h"
#include "framework/marketing/ads/PlaceholderFilm.h"
#include "framework/marketing/ads/SkAdNetwork.h"

namespace framework {

void RegisterAds() {
    FeatureKinds::Get().Add<AdsFeature, AdsFeatureConfig>(FeatureDependencyType::Ads);
    engine::Classes::Get().Add<AdsDebugModeController, PlaceholderFilm>();
    engine::AddAs<engine::Record, SkAdNetworkConfiguration, SkAdNetworkXmlFile>();
}

}  // namespace framework
