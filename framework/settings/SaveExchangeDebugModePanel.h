#pragma once

#include <cstdint>
#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Button;
class InputField;
}  // namespace engine

namespace framework {

// Uploads the current save under a name, or replaces it by an uploaded one and quits the game. Developers can use it to
// examine a player's problem on another device.
class SaveExchangeDebugModePanel : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    void Export();
    void Import();
    static void Fail(std::int64_t code, const std::string& message);

    engine::Ref<engine::InputField> exportSaveNameField, importSaveNameField;
    engine::Ref<engine::Button> exportButton, importButton;
};

}  // namespace framework
