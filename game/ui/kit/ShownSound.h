#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace engine {
class SoundClip;
}

namespace game {

// Is heard when its object appears. A window that has one does not open with the usual sound.
class ShownSound : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::shared_ptr<const engine::SoundClip> sound;
};

}  // namespace game
