#pragma once

#include "framework/screens/PanelsController.h"

namespace framework {
class ScreensFeatureConfig;

// The window of the clans.
class ClanPanelsController : public PanelsController {
public:
    ClanPanelsController(PanelRootData rootData, const FragmentsSystemFactory& factory,
                         const ScreensFeatureConfig& config);

    void Open();
    void SwitchRegisterToClans();    // the player has just registered
    void SwitchClansToGlobalChat();  // on top
    bool HasGlobalChat() const;

private:
    const FragmentsSystemFactory& factory;
    const ScreensFeatureConfig& config;
    engine::Ref<CorePanel> globalChat;
};

}  // namespace framework
