#include "framework/screens/ClanPanelsController.h"

#include <utility>

#include "framework/screens/FragmentsSystem.h"
#include "framework/screens/ScreensFeature.h"

namespace framework {

ClanPanelsController::ClanPanelsController(PanelRootData rootData, const FragmentsSystemFactory& factory,
                                           const ScreensFeatureConfig& config)
    : PanelsController(std::move(rootData), factory), factory(factory), config(config) {}

void ClanPanelsController::Open() {
    if (config.ClanLandingPanel.empty())
        return;
    ShowRoot(true);
    if (HasOpenPanel())
        return;
    SetShowed(true);
    OpenCorePanel<CorePanel>(config.ClanLandingPanel);
}

void ClanPanelsController::SwitchRegisterToClans() {
    if (factory.Clans && factory.Clans->Registered())
        Open();
}

void ClanPanelsController::SwitchClansToGlobalChat() {
    const bool isThere = globalChat && Window::Of(*globalChat)->IsOpen();
    if (HasGlobalChat() && !isThere)
        globalChat = &OpenCorePanel<CorePanel>(config.ClanGlobalChatPanel);
}

bool ClanPanelsController::HasGlobalChat() const {
    return !config.ClanGlobalChatPanel.empty() && factory.Clans && factory.Clans->SupportsGlobalChat();
}

}  // namespace framework
