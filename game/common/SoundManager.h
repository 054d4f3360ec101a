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

// Plays the music and the sounds of the whole run, as far as the player has them switched on.
class SoundManager : public MonoSingleton<SoundManager> {
public:
    using AudioClip = std::shared_ptr<const engine::SoundClip>;

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // Before there is a manager none of these is heard.
    static void PlaySound(const AudioClip& audioClip);  // over whatever is heard
    // By its name, or that of its family: "coin" is any of "coin_1" to "coin_3". Many at once are heard as one.
    static void Play(std::string_view name);
    static void PlayMusic(const AudioClip& audioClip, bool isLoop, bool isMenu);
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
    struct Named {
        SoundFamily sounds;
        double lastTime = -1;
    };
    Named& Find(std::string_view name);

    std::map<std::string, Named, std::less<>> named;
    engine::Random dice;  // its own: sounds never change a battle

    engine::Ref<engine::SoundSource> musicSource, musicSourceMenu, soundSource;
    bool musicEnabled = false, soundEnabled = false;
};

}  // namespace game
