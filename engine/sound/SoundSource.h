#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {

class SoundClip;

// Plays sounds while its object is active. Without a sound device it is silent, but sounds last equally long.
class SoundSource : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    Asset<SoundClip> clip;
    bool loop = false;
    bool playOnCreate = false;
    float volume = 1;

    void Play();  // from the beginning
    void Stop();  // stops all sounds of this source
    bool IsPlaying() const;
    void PlayOnce(Asset<SoundClip> sound);  // in addition to what it already plays

private:
    bool awake = false;
    bool wokeBefore = false;
};

}  // namespace engine
