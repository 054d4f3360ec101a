/*
 * Registers the store by itself: the features for dropped items and offers, the config of the
 * lucky wheel, and the classes these work with.
 */
#include "framework/store/Classes.h"

#include "engine/assets/Record.h"
#include "engine/base/Classes.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/store/drops/DropItemReceiver.h"
#include "framework/store/drops/DropItemSystem.h"
#include "framework/store/drops/DropItemSystemFeature.h"
#include "framework/store/drops/DropItemView.h"
#include "framework/store/drops/DropItemViewBuilder.h"
#include "framework/store/drops/DropReceiveScaleFx.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/store/wheel/LuckyWheelFeatureConfig.h"
#include "framework/store/wheel/LuckyWheelSectorAnimator.h"
#include "framework/store/wheel/RewardAlertController.h"

namespace framework {

void RegisterStore() {
    // AddConfig is used for the lucky wheel, because it has a config but no feature class.
    FeatureKinds::Get()
        .Add<DropItemSystemFeature, DropItemSystemFeatureConfig>(FeatureDependencyType::DropItemSystem)
        .Add<OffersFeature, OffersFeatureConfig>(FeatureDependencyType::Offers)
        .AddConfig<LuckyWheelFeatureConfig>(FeatureDependencyType::LuckyWheel);
    // LuckyWheelViewConfig is added with its base and a name in quotes. The compiler doesn't
    // compare this text with the class, so renaming the class leaves it unchanged.
    engine::Classes::Get()
        .Add<DropItemReceiver, DropItemSystem, DropItemView, DropItemViewBuilder, DropReceiveScaleFx,
             LuckyWheelSectorAnimator, RewardAlertController>()
        .Add<LuckyWheelViewConfig, engine::Record>("LuckyWheelViewConfig");
}

}  // namespace framework
