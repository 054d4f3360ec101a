#include "framework/store/wheel/LuckyWheelFeatureConfig.h"

#include "engine/base/Archive.h"

namespace framework {

void LuckyWheelViewConfiguration::Describe(engine::Archive& archive) {
    archive("itemIcon", itemIcon)("itemColor", itemColor);
}

void LuckyWheelViewConfig::Describe(engine::Archive& archive) {
    archive("background", background)("currency", currency)("itemsView", itemsView);
}

void LuckyWheelFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("paramsFileName", paramsFileName)("luckyWheelViewConfig", luckyWheelViewConfig);
}

}  // namespace framework
