#pragma once

#include <memory>

#include "engine/base/Archive.h"

struct _Mix_Music;

namespace engine {

class SoundClip;

class Speaker {
public:
    static std::unique_ptr<Speaker> Open();  // null if there is no device
    ~Speaker();

    static constexpr int none = -1, stream = -2;

    int Start(const SoundClip& clip, bool loop, float volume);  // returns the channel, `stream` or `none`
    void SetVolume(int channel, float volume);
    void Stop(int channel);
    void Pause(bool on);

private:
    Speaker() = default;

    _Mix_Music* music = nullptr;
};

}  // namespace engine
