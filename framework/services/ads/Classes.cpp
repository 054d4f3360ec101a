/*
 * Ties the Ads kind to its feature class and the config class that data fills.
 */
#include "framework/services/ads/Classes.h"

#include "framework/core/features/FeatureKinds.h"
#include "framework/services/ads/AdsFeature.h"

namespace framework {

void RegisterAds() { FeatureKinds::Get().Add<AdsFeature, AdsFeatureConfig>(FeatureDependencyType::Ads); }

}  // namespace framework
