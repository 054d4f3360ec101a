/*
 * Routes requests for screens to three panel controllers that share one fragment factory.
 * Fragments open through CorePanels.Fragments(), and several of the functions drop the request
 * while CorePanels is already shown. Player and clan state is reached through pointers in Factory,
 * which are checked for null before use here. Windows of the game can push the screens aside, and
 * a counter decides when they come back.
 */
#include "framework/screens/ScreensController.h"

#include <utility>

#include "engine/base/Enums.h"
#include "engine/canvas/Canvas.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/features/FeaturesInitOptions.h"
#include "framework/screens/CorePanel.h"
#include "framework/screens/ScreensFeature.h"

namespace framework {

// Factory has to exist before the panel controllers, because PanelsController keeps a reference to
// it. Members are built in the order of the header, which declares Factory ahead of them.
ScreensController::ScreensController(const ScreensFeatureConfig& config, const FeaturesInitOptions& initOptions)
    : config(config),
      Factory(config.Fragments, config.ExternalFragments),
      CorePanels(initOptions.CoreRootData, Factory),
      ClanPanels(initOptions.ClansRootData, Factory, config),
      GamePanels(initOptions.GameRootData, Factory) {}

void ScreensController::OpenFragment(CoreFragmentKind kind, FragmentsSystem::Options options) {
    // Without a template under the kind's name in CoreFragments, the call does nothing.
    if (!CorePanels.IsShowed() && config.Fragments.CoreFragments.contains(engine::NameOf(kind)))
        CorePanels.Fragments().ShowFragment(kind, std::move(options));
}

void ScreensController::OpenCustomFragment(const std::string& fragmentKey,
                                           std::shared_ptr<const CustomFragmentOptions> options) {
    // Read before options is moved away. Only options with ReturnIfAlreadyShown set to false let
    // the fragment open over shown core panels, so null options don't.
    const bool mayLieOnTop = options && !options->ReturnIfAlreadyShown;
    if (!CorePanels.IsShowed() || mayLieOnTop)
        CorePanels.Fragments().ShowCustomFragment(fragmentKey, std::move(options));
}

void ScreensController::OpenCouponPanel() { CorePanels.OpenCorePanel<CorePanel>(config.CouponPanel); }

void ScreensController::OpenPVPArenaLeaguesPanel(std::shared_ptr<const PVPArenaLeaguesPanelOptions> options) {
    CorePanels.OpenCorePanelWithOptions(config.PVPArenaLeaguesPanel, std::move(options));
}

void ScreensController::OpenRegistration(std::shared_ptr<const PlayerRegisterPanelOptions> options) {
    // With no player state connected, IsPlayerRegistered is false, so the panel opens then too.
    if (!IsPlayerRegistered())
        CorePanels.OpenCorePanelWithOptions(config.PlayerRegisterPanel, std::move(options));
}

void ScreensController::OpenFragment(PlayerFragmentKind kind, FragmentsSystem::Options options) {
    // Unlike core and clan fragments, player fragments also open while core panels are shown.
    CorePanels.Fragments().ShowFragment(kind, std::move(options));
}

void ScreensController::OpenPlayerInfo(const std::string& playerId, FragmentsSystem::Options options) {
    CorePanels.Fragments().ShowPlayerInfo(playerId, std::move(options));
}

void ScreensController::OpenPlayerInfo(const std::string& playerId, std::shared_ptr<const ClanUser> user,
                                       std::shared_ptr<const Clan> clan, FragmentsSystem::Options options) {
    CorePanels.Fragments().ShowPlayerInfo(playerId, std::move(user), std::move(clan), std::move(options));
}

void ScreensController::OpenClans() {
    if (!Factory.Clans)
        return;
    if (Factory.Clans->Registered())
        return ClanPanels.Open();
    auto options = std::make_shared<PlayerRegisterPanelOptions>();
    // The handler captures this, so the controller must still exist when the registration
    // succeeds.
    options->RegistrationSuccessHandler = [this] { ClanPanels.SwitchRegisterToClans(); };
    CorePanels.OpenCorePanelWithOptions<PlayerRegisterPanelOptions>(config.PlayerRegisterPanel, std::move(options));
}

void ScreensController::OpenFragment(ClanFragmentKind kind, FragmentsSystem::Options options) {
    if (!CorePanels.IsShowed())
        CorePanels.Fragments().ShowFragment(kind, std::move(options));
}

void ScreensController::OpenClanUpgrades(FragmentsSystem::Options options) {
    if (!CorePanels.IsShowed())
        CorePanels.Fragments().ShowCurrentUserClanUpgrades(std::move(options));
}

void ScreensController::StepAsideFor(Window& window, foundation::Block<> onBack) {
    auto* alerts = QNGC::Feature<AlertsFeature>();
    // Only the first window hides the screens and only the last one to close brings them back.
    // With two windows the count goes from 0 to 1 and 2, then back to 1 and 0, and the screens
    // return at 0.
    if (windowsInFront++ == 0) {
        CorePanels.Canvas()->SetEnabled(false);
        alerts->HideAlerts();
    }
    window.onClose.Connect(&window, [this, alerts, onBack, screens = engine::Ref(CorePanels.Canvas())] {
        // The canvas was captured as a Ref when the window opened. Once it is gone, the count, the
        // alerts and onBack are all left alone.
        if (!screens)
            return;
        if (--windowsInFront == 0) {
            screens->SetEnabled(true);
            alerts->ShowAlerts();
        }
        onBack();
    });
}

}  // namespace framework
