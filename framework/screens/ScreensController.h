#pragma once

#include <memory>
#include <string>

#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/PanelsController.h"

namespace framework {
class ScreensFeatureConfig;

// Opens the framework's screens. While fragments are shown, a second one of the core is not opened over them: who wants
// to lie on top asks the System of the fragment below.
class ScreensController {
public:
    ScreensController(const ScreensFeatureConfig& config, const FeaturesInitOptions& initOptions);

    void OpenFragment(CoreFragmentKind kind, FragmentsSystem::Options options = {});
    void OpenSettings(FragmentsSystem::Options options = {}) {
        OpenFragment(CoreFragmentKind::Settings, std::move(options));
    }
    void OpenCustomFragment(const std::string& fragmentKey, std::shared_ptr<const CustomFragmentOptions> options = {});
    void OpenCouponPanel();

    // Any other template below screens/, on top of whatever is shown.
    template <class T>
    T& OpenFragment(const std::string& name, FragmentsSystem::Options options = {}) {
        return CorePanels.Fragments().Show<T>(name, std::move(options));
    }

    void CloseCurrentFragment() { CorePanels.CloseCurrentFragment(); }
    void ShowFragments() { CorePanels.ShowRoot(true); }
    void HideFragments() { CorePanels.HideRoot(); }
    bool HasOpenedPanels() const { return CorePanels.IsShowed() || ClanPanels.IsShowed() || GamePanels.IsShowed(); }

private:
    const ScreensFeatureConfig& config;

public:
    FragmentsSystemFactory Factory;
    CorePanelsController CorePanels;
    PanelsController ClanPanels, GamePanels;  // windows of their own, below the core's. Who opens one says SetShowed
};

}  // namespace framework
