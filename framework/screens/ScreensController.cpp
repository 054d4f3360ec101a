#include "framework/screens/ScreensController.h"

#include <utility>

#include "engine/base/Enums.h"
#include "framework/core/features/FeaturesInitOptions.h"
#include "framework/screens/CorePanel.h"
#include "framework/screens/ScreensFeature.h"

namespace framework {

ScreensController::ScreensController(const ScreensFeatureConfig& config, const FeaturesInitOptions& initOptions)
    : config(config),
      Factory(config.CoreFragments, config.ExternalFragments),
      CorePanels(initOptions.CoreRootData, Factory),
      ClanPanels(initOptions.ClansRootData, Factory),
      GamePanels(initOptions.GameRootData, Factory) {}

void ScreensController::OpenFragment(CoreFragmentKind kind, FragmentsSystem::Options options) {
    if (!CorePanels.IsShowed() && config.CoreFragments.contains(engine::NameOf(kind)))
        CorePanels.Fragments().ShowFragment(kind, std::move(options));
}

void ScreensController::OpenCustomFragment(const std::string& fragmentKey,
                                           std::shared_ptr<const CustomFragmentOptions> options) {
    const bool mayLieOnTop = options && !options->ReturnIfAlreadyShown;
    if (!CorePanels.IsShowed() || mayLieOnTop)
        CorePanels.Fragments().ShowCustomFragment(fragmentKey, std::move(options));
}

void ScreensController::OpenCouponPanel() { CorePanels.OpenPanel<CorePanel>(config.CouponPanel); }

}  // namespace framework
