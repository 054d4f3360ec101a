/*
 * Translates between a Toggle's position and the activity of an item, which are opposites if
 * isInverse is set. No copy of the state is kept here.
 */
#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Object;
class Toggle;
}  // namespace engine

namespace framework {

class ToggledItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    engine::Ref<engine::Object> item;
    bool isInverse = false;
    // Carries the activity, not the toggle's position.
    engine::Event<bool> OnValueChanged;

    bool IsOn() const;
    bool GetActivity() const { return IsOn() != isInverse; }
    void SetActivity(bool active);
    bool Interactable() const;
    void SetInteractable(bool on);

private:
    engine::Toggle& Switch() const;
    void Show();
};

}  // namespace framework
