/*
 * Enters the backend's classes in the engine's class registry, and its three features in the
 * registry of feature kinds under their dependency types.
 */
#include "framework/backend/Classes.h"

#include "engine/base/Classes.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/ZELKFilesFeature.h"
#include "framework/backend/bundles/BundlerManager.h"
#include "framework/backend/consent/GDPRAlertController.h"
#include "framework/backend/consent/GDPRFeature.h"
#include "framework/core/features/FeatureKinds.h"

namespace framework {

void RegisterBackend() {
    engine::Classes::Get().Add<BundlerManager, GDPRAlertController>().Add<BundleConfiguration, engine::Record>(
        "BundleConfiguration");
    // GDPR and ZELK are added with a configuration type. ZELKFilesFeature has none, because its
    // constructor takes no arguments.
    FeatureKinds::Get()
        .Add<GDPRFeature, GDPRFeatureConfig>(FeatureDependencyType::GDPR)
        .Add<ZELKFeature, ZELKFeatureConfig>(FeatureDependencyType::ZELK)
        .Add<ZELKFilesFeature>(FeatureDependencyType::ZELKFiles);
}

}  // namespace framework
