/*
 * Plays sounds and music through three sources, two for music and one for effects. Play turns a
 * name into a sound family, which is loaded at first use and kept in a map, then passes the chosen
 * clip to PlaySound. The static functions go through the one instance and do nothing without it.
 * The switches for music and sound start as off, so Play stays silent until sound is enabled.
 */
#include "game/common/SoundManager.h"

#include "engine/assets/Assets.h"
#include "engine/core/Clock.h"
#include "engine/objects/Pick.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundSource.h"

namespace game {

void SoundManager::Describe(engine::Archive& archive) {
    // Keeps whatever the base class archives itself.
    MonoSingleton::Describe(archive);
    archive("musicSource", musicSource)("musicSourceMenu", musicSourceMenu)("soundSource", soundSource);
}

void SoundManager::OnStart() { OutliveScenes(); }

void SoundManager::PlaySound(const AudioClip& audioClip) {
    if (!IsNull() && Get()->soundSource)
        Get()->soundSource->PlayOnce(audioClip);
}

void SoundManager::Play(std::string_view name) {
    constexpr double apart = 0.06;  // seconds after which the same sound can be played again
    if (IsNull() || !Get()->SoundEnabled())
        return;
    Named& found = Get()->Find(name);
    const double now = engine::Clock::Get().RealTime();
    // A skipped call doesn't renew lastTime, so constant requests can't silence a sound: of calls
    // at 0, 0.04 and 0.08 seconds, the first and third are heard.
    if (now - found.lastTime < apart)
        return;
    found.lastTime = now;
    PlaySound(found.sounds.Next(Get()->dice));
}

SoundManager::Named& SoundManager::Find(std::string_view name) {
    const auto known = named.find(name);
    if (known != named.end())
        return known->second;
    engine::Assets& assets = engine::Assets::Get();
    // The numbered address is tried first, because a family such as "coin" may have no file of
    // that plain name.
    const std::string address = "sounds/" + std::string(name), first = address + "_1";
    const auto clip = assets.LoadNow<engine::SoundClip>(assets.Exists(first) ? first : address);
    // The key is the name as requested, so "coin" and "coin_1" have separate entries and times.
    // References into a std::map stay valid when more names are added.
    return named.emplace(name, Named{SoundFamily(clip)}).first->second;
}

void SoundManager::PlayMusic(const AudioClip& audioClip, bool isLoop, bool isMenu) {
    if (!IsNull())
        PlayMusic(isMenu ? Get()->musicSourceMenu : Get()->musicSource, audioClip, isLoop);
}

void SoundManager::PlayMusic(const engine::Ref<engine::SoundSource>& audioSource, const AudioClip& audioClip,
                             bool isLoop) {
    if (!audioSource)
        return;
    // The clip and the loop flag are set before Play(), so that it starts with them.
    audioSource->clip = audioClip;
    audioSource->loop = isLoop;
    audioSource->Play();
}

void SoundManager::Stop() {
    for (const engine::Ref<engine::SoundSource>& music : {musicSource, musicSourceMenu})
        if (music) {
            // Dropping the clip means that the music needs a new PlayMusic before it can be heard
            // again.
            music->clip = nullptr;
            music->Stop();
        }
    if (soundSource)
        soundSource->Stop();
}

void SoundManager::ToHalfLoud() { engine::Mixer::Get().Blend("half", 0.4f); }

void SoundManager::ToNormal() { engine::Mixer::Get().Blend("normal", 0.4f); }

void SoundManager::ToOff() { engine::Mixer::Get().Blend("off", 0.2f); }

void SoundManager::IsEnableSound(bool isEnable) {
    soundEnabled = isEnable;
    if (soundSource)
        soundSource->SetEnabled(isEnable);
}

void SoundManager::IsEnableMusic(bool isEnable, const std::function<void()>& onEnableMusic) {
    musicEnabled = isEnable;
    // Must come before the sources are switched off below, while they are still enabled.
    if (!isEnable)
        Stop();
    for (const engine::Ref<engine::SoundSource>& music : {musicSource, musicSourceMenu})
        if (music)
            music->SetEnabled(isEnable);
    // Called last, when the sources are enabled again and can play what the callback starts.
    if (isEnable && onEnableMusic && !(musicSourceMenu && musicSourceMenu->IsPlaying()))
        onEnableMusic();
}

void SoundManager::UpdateEnabled(bool musicEnabled, bool sfxEnabled, const std::function<void()>& onEnableMusic) {
    IsEnableMusic(musicEnabled, onEnableMusic);
    IsEnableSound(sfxEnabled);
}

}  // namespace game
