/*
 * Gives an object a sound for clicks, by being a component and a click handler at once.
 */
#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class SoundClip;
}

namespace game {

class ButtonClickSound : public engine::Component, public engine::ClickHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnClick(engine::PointerEvent& event) override;

    void PlayClickSound();

private:
    // Shared ownership keeps the clip alive while this component exists.
    std::shared_ptr<const engine::SoundClip> ClickSound;
};

}  // namespace game
