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

// Plays the sounds of an animated figure in time with its clips. Belongs on the same object as the skeleton.
class ClipSounds : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    struct Sound {
        void Describe(engine::Archive& archive);

        std::string clip;  // the sound belongs to all clips whose names begin with this
        engine::Asset<engine::SoundClip> sound;
        bool blows = false;  // true: played at each event in the clip, such as a blow; false: each time the clip ends
    };
    void Hear(const engine::Played& played, bool isBlow) const;

    std::vector<Sound> sounds;
};

}  // namespace game
