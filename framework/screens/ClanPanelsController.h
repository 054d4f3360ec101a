#pragma once

#include "framework/screens/PanelsController.h"

namespace framework {
class ScreensFeatureConfig;

class ClanPanelsController : public PanelsController {
public:
    ClanPanelsController(PanelRootData rootData, const FragmentsSystemFactory& factory,
                         const ScreensFeatureConfig& config);

    void Open();
    void SwitchRegisterToClans();
    void SwitchClansToGlobalChat();
    bool HasGlobalChat() const;

private:
    const FragmentsSystemFactory& factory;
    const ScreensFeatureConfig& config;
    engine::Ref<CorePanel> globalChat;
};

}  // namespace framework
