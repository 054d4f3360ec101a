#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

// Shows in the settings whether the player's progress is saved in the cloud. If it isn't, a button connects to the
// cloud; otherwise a button deletes the copy there.
class SettingsSavePanelController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void Connect();
    void AskToDelete() const;

    engine::Ref<engine::Object> savedPanel, errorPanel;
    engine::Ref<engine::Button> settingsButton, deleteButton;
    engine::Ref<engine::Text> placeText;
    bool isConnecting = false;
};

}  // namespace framework
