#include "framework/save/Classes.h"

#include "framework/core/features/FeatureKinds.h"
#include "framework/save/SaveFeature.h"

namespace framework {

void RegisterSave() { FeatureKinds::Get().Add<SaveFeature>(FeatureDependencyType::Save); }

}  // namespace framework
