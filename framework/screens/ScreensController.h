#pragma once

#include <memory>
#include <string>

#include "framework/screens/ClanPanelsController.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/PanelsController.h"
#include "framework/screens/PeopleScreens.h"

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
    void OpenPVPArenaLeaguesPanel(std::shared_ptr<const PVPArenaLeaguesPanelOptions> options);

    // Players. Their fragments lie on top of whatever is shown.
    void ConnectPlayers(const IPlayerCoreState* players) { Factory.Players = players; }  // none: they have gone
    bool IsPlayerRegistered() const { return Factory.Players && Factory.Players->Registered(); }
    bool CanEditPlayer() const {  // the game has a screen for it
        return IsPlayerRegistered() && Factory.Templates.PlayerFragments.contains("PlayerEdit");
    }
    void OpenRegistration(std::shared_ptr<const PlayerRegisterPanelOptions> options);  // once is enough
    void OpenFragment(PlayerFragmentKind kind, FragmentsSystem::Options options = {});
    void OpenPlayerInfo(const std::string& playerId, FragmentsSystem::Options options = {});
    void OpenPlayerInfo(const std::string& playerId, std::shared_ptr<const ClanUser> user,
                        std::shared_ptr<const Clan> clan, FragmentsSystem::Options options = {});

    // Clans.
    void ConnectClans(const IClanStatus* clans) { Factory.Clans = clans; }
    void OpenClans();  // who is unknown there registers first
    void OpenGlobalChat() { ClanPanels.SwitchClansToGlobalChat(); }
    void CloseClans() { ClanPanels.CloseCurrentPanel(); }
    void ShowClans() { ClanPanels.ShowRoot(false); }
    void HideClans() { ClanPanels.HideRoot(); }
    bool IsClansShowed() const { return ClanPanels.IsShowed(); }
    void OpenFragment(ClanFragmentKind kind, FragmentsSystem::Options options = {});
    void OpenClanUpgrades(FragmentsSystem::Options options = {});

    // Any other template below screens/, on top of whatever is shown.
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
    // These screens and all alerts stand in front of the game's own. They make room for that window, and are there
    // again when it has been closed. Nobody is called back when the game ends meanwhile.
    void StepAsideFor(Window& window, foundation::Block<> onBack = {});
    engine::Event<bool>& CorePanelsShowStateChanged() { return CorePanels.OnShowStateChanged; }
    engine::Event<bool>& ClansShowStateChanged() { return ClanPanels.OnShowStateChanged; }
    bool HasOpenedPanels() const { return CorePanels.IsShowed() || ClanPanels.IsShowed() || GamePanels.IsShowed(); }

private:
    const ScreensFeatureConfig& config;
    int asideFor = 0;  // windows

public:
    FragmentsSystemFactory Factory;
    CorePanelsController CorePanels;
    ClanPanelsController ClanPanels;  // a window of its own, below the core's
    PanelsController GamePanels;      // another one. Who opens it says SetShowed
};

}  // namespace framework
