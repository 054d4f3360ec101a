#pragma once

#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Played;
class SoundClip;
}  // namespace engine

namespace game {

// What is heard of a figure at work: a hammer, a pick, heavy steps. Stands beside its skeleton.
class ClipSounds : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    struct Sound {
        void Describe(engine::Archive& archive);

        std::string clip;  // how its name begins
        engine::Asset<engine::SoundClip> sound;
        bool blows = false;  // heard at each blow, not once a round
    };
    void Hear(const engine::Played& played, bool isBlow) const;

    std::vector<Sound> sounds;
};

}  // namespace game
