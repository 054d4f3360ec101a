#pragma once

#include "framework/screens/PanelsController.h"

namespace framework {
class ScreensFeatureConfig;

// Opens the clans' window.
class ClanPanelsController : public PanelsController {
public:
    ClanPanelsController(PanelRootData rootData, const FragmentsSystemFactory& factory,
                         const ScreensFeatureConfig& config);

    void Open();
    void SwitchRegisterToClans();    // opens the clans' window for a player who has just registered
    void SwitchClansToGlobalChat();  // opens the global chat on top of the clans' window
    bool HasGlobalChat() const;

private:
    const FragmentsSystemFactory& factory;
    const ScreensFeatureConfig& config;
    engine::Ref<CorePanel> globalChat;
};

}  // namespace framework
