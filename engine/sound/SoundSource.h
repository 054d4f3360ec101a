#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {

class SoundClip;

// Plays sounds while its object is active.
class SoundSource : public Component {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    Asset<SoundClip> clip;
    bool loop = false;
    bool playOnCreate = false;
    float volume = 1;

    void Play();
    void Stop();  // also stops sounds that PlayOnce started
    bool IsPlaying() const;
    void PlayOnce(Asset<SoundClip> sound);  // in addition to what it already plays

private:
    bool awake = false;
    bool wokeBefore = false;
};

}  // namespace engine
