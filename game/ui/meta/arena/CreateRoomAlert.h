/*
 * An alert with a name field, a rating toggle and a create button.
 */
#pragma once

#include <string>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class InputField;
class Toggle;
}  // namespace engine

namespace game {

class CreateRoomAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    // Compares the exact text of the field with the names of the cached rooms, so it is as current
    // as that cache.
    bool IsTaken() const;
    void OnInputFieldChanged();
    void CreateRoom();

    engine::Ref<engine::InputField> inputField;
    engine::Ref<engine::Object> taken;
    engine::Ref<engine::Toggle> toggleRating;
    engine::Ref<engine::Button> createButton;
};

}  // namespace game
