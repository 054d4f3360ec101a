#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {

class SoundClip;

// Plays sounds, for as long as its object is awake. Without a device it plays silently, and takes as long.
class SoundSource : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    Asset<SoundClip> clip;
    bool loop = false;
    bool playOnCreate = false;
    float volume = 1;

    void Play();  // from the start
    void Stop();  // all that it plays
    bool IsPlaying() const;
    void PlayOnce(Asset<SoundClip> sound);  // over whatever it plays

private:
    bool awake = false;
    bool wokeBefore = false;
};

}  // namespace engine
