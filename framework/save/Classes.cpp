#include "framework/save/Classes.h"

#include "framework/core/features/FeatureKinds.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/alerts/Classes.h"
#include "framework/save/exchange/SaveExchangeFeature.h"

namespace framework {

void RegisterSave() {
    RegisterSaveAlerts();
    FeatureKinds::Get()
        .Add<SaveExchangeFeature, SaveExchangeFeatureConfig>(FeatureDependencyType::SaveExchange)
        .Add<SaveFeature, SaveFeatureConfig>(FeatureDependencyType::Save);
}

}  // namespace framework
