#include "framework/backend/Classes.h"

#include "framework/backend/ZELKFeature.h"
#include "framework/backend/ZELKFilesFeature.h"
#include "framework/core/features/FeatureKinds.h"

namespace framework {

void RegisterBackend() {
    FeatureKinds::Get()
        .Add<ZELKFeature>(FeatureDependencyType::ZELK)
        .Add<ZELKFilesFeature>(FeatureDependencyType::ZELKFiles);
}

}  // namespace framework
