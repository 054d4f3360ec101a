#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"

namespace engine {

class SoundClip;
class SoundSource;
class Speaker;

// Plays all sounds. They last equally long with and without a sound device. Some of them, the `signals` of
// content/config/mixes.json, make the music quieter while they sound.
class Mixer {
public:
    // The most sounds at the same time. Beyond that, the oldest sound started by SoundSource::PlayOnce is stopped. If
    // there is none, the new sound isn't played.
    static constexpr int mostSounds = 32;

    static Mixer& Get();
    Mixer();
    ~Mixer();

    // Gradually changes the loudness of the groups of sounds to that of a mix in content/config/mixes.json. `seconds`
    // is real time.
    void Blend(std::string_view mix, float seconds);

    std::vector<std::string> heard;  // names of the last 100 sounds started, for tests

private:
    friend class SoundSource;

    struct Sound {
        const SoundSource* source;
        Asset<SoundClip> clip;
        bool once;
        double end;  // real time
        int channel;
        std::size_t group;
        bool isSignal;
    };
    struct Group {
        std::string name;
        std::vector<std::string> beginnings;
        float from = 1, to = 1;  // loudness at the beginning and at the end of a Blend
    };

    void Start(const SoundSource& source, Asset<SoundClip> clip, bool once);
    void StopClip(const SoundSource& source);
    void StopAll(const SoundSource& source);
    bool IsPlaying(const SoundSource& source) const;

    template <class F>
    void StopIf(F fits);
    std::size_t GroupOf(const std::string& sound) const;
    float LoudnessOf(const Group& group) const;
    float VolumeOf(const Sound& sound) const;
    void Refresh();
    void MakeWayForSignals(float seconds);

    std::map<std::string, std::map<std::string, float>> mixes;
    std::vector<Group> groups;  // the last group takes all sounds that belong to no other
    double blendBegan = 0;
    float blendSeconds = 0;
    std::vector<std::string> signals;
    float musicShare = 1;  // below 1 while a signal sounds, and shortly after
    double refreshed = 0;  // real time

    std::vector<Sound> sounds;
    std::unique_ptr<Speaker> speaker;
    std::vector<Subscription> calls;
};

}  // namespace engine
