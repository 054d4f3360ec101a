#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

// Beside the settings: is the player's castle safe in the cloud? If not, a button leads there, else one deletes the
// copy.
class SettingsSavePanelController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;  // he may sign in elsewhere

private:
    void Connect();
    void AskToDelete() const;

    engine::Ref<engine::Object> savedPanel, errorPanel;
    engine::Ref<engine::Button> settingsButton, deleteButton;
    engine::Ref<engine::Text> where;  // tells where the castle is saved
    bool isConnecting = false;
};

}  // namespace framework
