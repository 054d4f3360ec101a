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

// All that sounds at present, and how loud. What one hears and how long it lasts is the same with and without a device.
// The music steps back while a signal sounds: content/config/mixes.json names them.
class Mixer {
public:
    static constexpr int mostSounds = 32;  // at once; then the oldest single shot gives way

    static Mixer& Get();
    Mixer();
    ~Mixer();

    void Blend(std::string_view mix, float seconds);  // to one of content/config/mixes.json, in real time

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
        std::vector<std::string> beginnings;  // of the names of its sounds
        float from = 1, to = 1;
    };

    void Start(const SoundSource& source, Asset<SoundClip> clip, bool once);
    void StopClip(const SoundSource& source);
    void StopAll(const SoundSource& source);
    bool IsPlaying(const SoundSource& source) const;

    template <class F>
    void StopIf(F fits);
    std::size_t GroupOf(const std::string& sound) const;
    float LoudnessOf(const Group& group) const;  // now
    float VolumeOf(const Sound& sound) const;
    void Refresh();
    void MakeWayForSignals(float seconds);

    std::map<std::string, std::map<std::string, float>> mixes;
    std::vector<Group> groups;  // the last one takes what fits nowhere
    double blendBegan = 0;
    float blendSeconds = 0;
    std::vector<std::string> signals;  // names of sounds
    float musicShare = 1;              // less while a signal sounds
    double refreshed = 0;              // real time

    std::vector<Sound> sounds;  // oldest first
    std::unique_ptr<Speaker> speaker;
    std::vector<Subscription> calls;
};

}  // namespace engine
