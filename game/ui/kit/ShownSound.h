#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class SoundClip;
}

namespace game {

// Plays a sound when its object first appears. On a window, it replaces the usual sound of opening.
class ShownSound : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::shared_ptr<const engine::SoundClip> sound;
};

}  // namespace game
