#pragma once

#include <memory>
#include <string>

#include "framework/screens/ClanPanelsController.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/PanelsController.h"
#include "framework/screens/PeopleScreens.h"

namespace framework {
class ScreensFeatureConfig;

// Opens the framework's screens. To open a fragment over a visible one, use that one's System, because some functions
// here then do nothing.
class ScreensController {
public:
    ScreensController(const ScreensFeatureConfig& config, const FeaturesInitOptions& initOptions);

    void OpenFragment(CoreFragmentKind kind, FragmentsSystem::Options options = {});
    void OpenSettings(FragmentsSystem::Options options = {}) {
        OpenFragment(CoreFragmentKind::Settings, std::move(options));
    }
    void OpenCustomFragment(const std::string& fragmentKey, std::shared_ptr<const CustomFragmentOptions> options = {});
    void OpenCouponPanel();
    void OpenPVPArenaLeaguesPanel(std::shared_ptr<const PVPArenaLeaguesPanelOptions> options);

    void ConnectPlayers(const IPlayerCoreState* players) { Factory.Players = players; }
    bool IsPlayerRegistered() const { return Factory.Players && Factory.Players->Registered(); }
    bool CanEditPlayer() const {
        return IsPlayerRegistered() && Factory.Templates.PlayerFragments.contains("PlayerEdit");
    }
    void OpenRegistration(std::shared_ptr<const PlayerRegisterPanelOptions> options);
    void OpenFragment(PlayerFragmentKind kind, FragmentsSystem::Options options = {});
    void OpenPlayerInfo(const std::string& playerId, FragmentsSystem::Options options = {});
    void OpenPlayerInfo(const std::string& playerId, std::shared_ptr<const ClanUser> user,
                        std::shared_ptr<const Clan> clan, FragmentsSystem::Options options = {});

    void ConnectClans(const IClanStatus* clans) { Factory.Clans = clans; }
    void OpenClans();  // if the player has no public profile yet, opens the registration first
    void OpenGlobalChat() { ClanPanels.SwitchClansToGlobalChat(); }
    void CloseClans() { ClanPanels.CloseCurrentPanel(); }
    void ShowClans() { ClanPanels.ShowRoot(false); }
    void HideClans() { ClanPanels.HideRoot(); }
    bool IsClansShowed() const { return ClanPanels.IsShowed(); }
    void OpenFragment(ClanFragmentKind kind, FragmentsSystem::Options options = {});
    void OpenClanUpgrades(FragmentsSystem::Options options = {});

    // Opens any other template from screens/, in front of the screens of the game and the clans.
    template <class T>
    T& OpenFragment(const std::string& name, FragmentsSystem::Options options = {}) {
        return CorePanels.Fragments().Show<T>(name, std::move(options));
    }

    void CloseCurrentFragment() { CorePanels.CloseCurrentFragment(); }
    void CloseFragments() {
        while (CorePanels.CloseCurrentFragment()) {
        }
    }
    void ShowFragments() { CorePanels.ShowRoot(true); }
    void HideFragments() { CorePanels.HideRoot(); }
    // Hides all screens that this class opens, and the open alerts, while a window of the game is open. Otherwise they
    // would be in front of it. onBack is called when the window closes, unless the game is ending.
    void StepAsideFor(Window& window, foundation::Block<> onBack = {});
    engine::Event<bool>& CorePanelsShowStateChanged() { return CorePanels.OnShowStateChanged; }
    engine::Event<bool>& ClansShowStateChanged() { return ClanPanels.OnShowStateChanged; }
    bool HasOpenedPanels() const { return CorePanels.IsShowed() || ClanPanels.IsShowed() || GamePanels.IsShowed(); }

private:
    const ScreensFeatureConfig& config;
    int windowsInFront = 0;

public:
    FragmentsSystemFactory Factory;
    CorePanelsController CorePanels;
    ClanPanelsController ClanPanels;  // separate windows, behind those of CorePanels
    PanelsController GamePanels;      // for the game's own panels; the code that opens one must call SetShowed
};

}  // namespace framework
