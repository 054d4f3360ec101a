#include "engine/sound/SoundSource.h"

#include <utility>

#include "engine/sound/Mixer.h"
#include "engine/sound/SoundClip.h"

namespace engine {

void SoundSource::Describe(Archive& archive) {
    archive("clip", clip)("loop", loop)("playOnCreate", playOnCreate)("volume", volume);
}

void SoundSource::OnEnable() {
    awake = true;
    if (playOnCreate && !wokeBefore)
        Play();
    wokeBefore = true;
}

void SoundSource::OnDisable() {
    awake = false;
    Mixer::Get().StopAll(*this);
}

void SoundSource::Play() {
    Mixer::Get().StopClip(*this);
    if (awake && clip)
        Mixer::Get().Start(*this, clip, false);
}

void SoundSource::Stop() { Mixer::Get().StopAll(*this); }

bool SoundSource::IsPlaying() const { return Mixer::Get().IsPlaying(*this); }

void SoundSource::PlayOnce(Asset<SoundClip> sound) {
    if (awake && sound)
        Mixer::Get().Start(*this, std::move(sound), true);
}

}  // namespace engine
