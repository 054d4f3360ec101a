#include "framework/services/Classes.h"

#include "framework/core/features/FeatureKinds.h"
#include "framework/services/VibrationFeature.h"

namespace framework {

void RegisterServices() { FeatureKinds::Get().Add<VibrationFeature>(FeatureDependencyType::Vibration); }

}  // namespace framework
