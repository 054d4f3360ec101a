#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Random.h"
#include "game/common/MonoSingleton.h"
#include "game/common/SoundFamily.h"

namespace engine {
class SoundClip;
class SoundSource;
}  // namespace engine

namespace game {

class SoundManager : public MonoSingleton<SoundManager> {
public:
    using AudioClip = std::shared_ptr<const engine::SoundClip>;

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // The static functions can be called even if there is no SoundManager.
    static void PlaySound(const AudioClip& audioClip);
    // Plays a sound by its name or the name of its family: "coin" plays any of "coin_1" to "coin_3". If the same name
    // is played again at once, it isn't heard twice.
    static void Play(std::string_view name);
    static void PlayMusic(const AudioClip& audioClip, bool isLoop, bool isMenu);
    static void PlayMusic(const engine::Ref<engine::SoundSource>& audioSource, const AudioClip& audioClip, bool isLoop);
    void Stop();

    void ToHalfLoud();  // halves all volumes except that of the interface
    void ToNormal();
    void ToOff();

    bool MusicEnabled() const { return musicEnabled; }
    bool SoundEnabled() const { return soundEnabled; }
    void IsEnableSound(bool isEnable);  // switches the sounds on or off
    // Switches the music on or off. onEnableMusic is called if the music is switched on while the menu's music isn't
    // playing, and should start it.
    void IsEnableMusic(bool isEnable, const std::function<void()>& onEnableMusic = {});
    void UpdateEnabled(bool musicEnabled, bool sfxEnabled, const std::function<void()>& onEnableMusic = {});

private:
    struct Named {
        SoundFamily sounds;
        double lastTime = -1;
    };
    Named& Find(std::string_view name);

    std::map<std::string, Named, std::less<>> named;
    engine::Random dice;  // separate random numbers, so that sounds don't influence battles

    engine::Ref<engine::SoundSource> musicSource, musicSourceMenu, soundSource;
    bool musicEnabled = false, soundEnabled = false;
};

}  // namespace game
