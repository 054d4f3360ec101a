#include "engine/sound/Speaker.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>

#include "engine/data/Log.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundClip.h"

namespace engine {

namespace {

constexpr int samplesPerSecond = 44'100;
constexpr int samplesAhead = 1024;  // 23 ms, short enough that a blow is heard when it is seen
constexpr int fadeIn = 300;         // ms; hides the echo with which the files of tunes begin

int Level(float volume) { return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME + 0.5f); }

}  // namespace

std::unique_ptr<Speaker> Speaker::Open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
        return nullptr;
    Mix_Init(MIX_INIT_OGG);
    if (Mix_OpenAudio(samplesPerSecond, MIX_DEFAULT_FORMAT, 2, samplesAhead) != 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return nullptr;
    }
    // Twice as many channels as sounds, because some sounds still ring after their time is over.
    Mix_AllocateChannels(Mixer::mostSounds * 2);
    return std::unique_ptr<Speaker>(new Speaker);
}

Speaker::~Speaker() {
    Stop(stream);
    Mix_HaltChannel(-1);
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

int Speaker::Start(const SoundClip& clip, bool loop, float volume) {
    const int rounds = loop ? -1 : 0;
    if (clip.IsStreamed()) {
        Stop(stream);
        music = Mix_LoadMUS_RW(SDL_RWFromConstMem(clip.bytes.data(), static_cast<int>(clip.bytes.size())), 1);
        SetVolume(stream, volume);
        if (!music || Mix_FadeInMusic(music, rounds, fadeIn) != 0)
            return none;
        return stream;
    }
    clip.Decode();
    const int channel = clip.samples ? Mix_PlayChannel(-1, clip.samples, rounds) : none;
    if (channel != none)
        SetVolume(channel, volume);
    return channel;
}

void Speaker::SetVolume(int channel, float volume) {
    if (channel == stream)
        Mix_VolumeMusic(Level(volume));
    else if (channel != none)
        Mix_Volume(channel, Level(volume));
}

void Speaker::Stop(int channel) {
    if (channel == stream) {
        Mix_HaltMusic();
        Mix_FreeMusic(music);
        music = nullptr;
    } else if (channel != none) {
        Mix_HaltChannel(channel);
    }
}

void Speaker::Pause(bool on) {
    if (on) {
        Mix_Pause(-1);
        Mix_PauseMusic();
    } else {
        Mix_Resume(-1);
        Mix_ResumeMusic();
    }
}

}  // namespace engine
