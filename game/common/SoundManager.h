#pragma once

#include <functional>
#include <memory>

#include "game/common/MonoSingleton.h"

namespace engine {
class SoundClip;
class SoundSource;
}  // namespace engine

namespace game {

// Plays the music and the sounds of the whole run, as far as the player has them switched on.
class SoundManager : public MonoSingleton<SoundManager> {
public:
    using AudioClip = std::shared_ptr<const engine::SoundClip>;

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void PlaySound(const AudioClip& audioClip);  // over whatever is heard
    void PlayMusic(const AudioClip& audioClip, bool isLoop, bool isMenu);
    static void PlayMusic(const engine::Ref<engine::SoundSource>& audioSource, const AudioClip& audioClip, bool isLoop);
    void Stop();  // all music and sounds

    void ToHalfLoud();  // while a dialog covers the screen
    void ToNormal();
    void ToOff();

    bool MusicEnabled() const { return musicEnabled; }
    bool SoundEnabled() const { return soundEnabled; }  // map objects ask before they play sounds of their own
    void IsEnableSound(bool isEnable);
    // The call starts the menu's music again, where none is playing.
    void IsEnableMusic(bool isEnable, const std::function<void()>& onEnableMusic = {});
    void UpdateEnabled(bool musicEnabled, bool sfxEnabled, const std::function<void()>& onEnableMusic = {});

private:
    engine::Ref<engine::SoundSource> musicSource, musicSourceMenu, soundSource;
    bool musicEnabled = false, soundEnabled = false;
};

}  // namespace game
