#include "engine/sound/Mixer.h"

#include <algorithm>
#include <limits>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Classes.h"
#include "engine/base/Error.h"
#include "engine/base/Numbers.h"
#include "engine/base/Singles.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "engine/run/AppState.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundSource.h"
#include "engine/sound/Speaker.h"

namespace engine {

namespace {

constexpr std::size_t mostHeard = 100;
// While a signal sounds, the loudness of the music is multiplied by `behindSignals`. The music gets quieter in
// `stepsBack` seconds, and louder again in `comesBack` seconds.
constexpr float behindSignals = 0.4f, stepsBack = 0.1f, comesBack = 0.6f;

struct MixFile {
    std::map<std::string, std::vector<std::string>> groups;  // for each group, what the names of its sounds begin with
    // For each mix, the loudness of its groups; "all" is for groups that it doesn't name.
    std::map<std::string, std::map<std::string, float>> mixes;
    std::vector<std::string> signals;

    void Describe(Archive& archive) { archive("groups", groups)("mixes", mixes)("signals", signals); }
};

}  // namespace

Mixer& Mixer::Get() { return Singles::Now().Of<Mixer>(); }

Mixer::Mixer() {
    const std::string source = "config/mixes.json";
    MixFile file;
    if (const auto text = Files::Get().Read(Files::Get().Path(Root::Shipped, source)))
        ReadRecord(ParseJson(*text, source), file, source);
    mixes = std::move(file.mixes);
    signals = std::move(file.signals);
    for (auto& [name, beginnings] : file.groups)
        groups.push_back({name, std::move(beginnings)});
    groups.push_back({});

    App& app = App::Get();
    calls.push_back(app.Every(
        Phase::LateUpdate, [this] { Refresh(); }, Rank::Engine));
    if (!app.Options().window)
        return;
    speaker = Speaker::Open();
    if (speaker)
        calls.push_back(AppState::Get().onPause.Subscribe([this](bool on) { speaker->Pause(on); }));
    else
        Log(LogLevel::Warning, "There is no device for sounds: the game is silent.");
}

Mixer::~Mixer() = default;

void Mixer::Blend(std::string_view name, float seconds) {
    const auto mix = mixes.find(std::string(name));
    if (mix == mixes.end()) {
        std::vector<std::string_view> known;
        for (const auto& [other, volumes] : mixes)
            known.push_back(other);
        throw Error("There is no mix \"" + std::string(name) + "\"; known mixes: " + Listed(known));
    }
    const auto volumeOf = [&](const std::string& group) {
        const auto own = mix->second.find(group);
        const auto other = own == mix->second.end() ? mix->second.find("all") : own;
        return other == mix->second.end() ? 1 : other->second;
    };
    for (Group& group : groups)
        group = {group.name, std::move(group.beginnings), LoudnessOf(group), volumeOf(group.name)};
    blendBegan = Clock::Get().RealTime();
    blendSeconds = seconds;
}

float Mixer::LoudnessOf(const Group& group) const {
    const double passed = Clock::Get().RealTime() - blendBegan;
    return passed < blendSeconds ? Mix(group.from, group.to, static_cast<float>(passed) / blendSeconds) : group.to;
}

float Mixer::VolumeOf(const Sound& sound) const {
    return sound.source->volume * LoudnessOf(groups[sound.group]) * (sound.clip->IsStreamed() ? musicShare : 1);
}

std::size_t Mixer::GroupOf(const std::string& sound) const {
    std::size_t group = 0;
    while (group + 1 < groups.size() &&
           std::none_of(groups[group].beginnings.begin(), groups[group].beginnings.end(),
                        [&](const std::string& beginning) { return sound.starts_with(beginning); }))
        ++group;
    return group;
}

void Mixer::Start(const SoundSource& source, Asset<SoundClip> clip, bool once) {
    Refresh();
    if (clip->IsStreamed())
        StopIf([](const Sound& sound) { return sound.clip->IsStreamed(); });
    if (sounds.size() == mostSounds) {
        const auto oldest = std::find_if(sounds.begin(), sounds.end(), [](const Sound& sound) { return sound.once; });
        if (oldest == sounds.end())
            return;
        StopIf([&, first = &*oldest](const Sound& sound) { return &sound == first; });
    }

    heard.push_back(clip->name);
    if (heard.size() > mostHeard)
        heard.erase(heard.begin());
    const bool loops = source.loop && !once;
    const double end = loops ? std::numeric_limits<double>::infinity() : Clock::Get().RealTime() + clip->length;
    Sound& sound = sounds.emplace_back(Sound{&source, std::move(clip), once, end, Speaker::none, 0, false});
    sound.group = GroupOf(sound.clip->name);
    sound.isSignal = std::ranges::find(signals, sound.clip->name) != signals.end();
    if (speaker)
        sound.channel = speaker->Start(*sound.clip, loops, VolumeOf(sound));
}

template <class F>
void Mixer::StopIf(F fits) {
    std::erase_if(sounds, [&](const Sound& sound) {
        if (!fits(sound))
            return false;
        if (speaker)
            speaker->Stop(sound.channel);
        return true;
    });
}

void Mixer::StopClip(const SoundSource& source) {
    StopIf([&](const Sound& sound) { return sound.source == &source && !sound.once; });
}

void Mixer::StopAll(const SoundSource& source) {
    StopIf([&](const Sound& sound) { return sound.source == &source; });
}

bool Mixer::IsPlaying(const SoundSource& source) const {
    const double now = Clock::Get().RealTime();
    return std::any_of(sounds.begin(), sounds.end(),
                       [&](const Sound& sound) { return sound.source == &source && !Clock::IsOver(sound.end, now); });
}

void Mixer::Refresh() {
    const double now = Clock::Get().RealTime();
    std::erase_if(sounds, [now](const Sound& sound) { return Clock::IsOver(sound.end, now); });
    MakeWayForSignals(static_cast<float>(now - std::exchange(refreshed, now)));
    if (speaker)
        for (const Sound& sound : sounds)
            speaker->SetVolume(sound.channel, VolumeOf(sound));
}

void Mixer::MakeWayForSignals(float seconds) {
    constexpr float way = 1 - behindSignals;
    musicShare = std::ranges::any_of(sounds, &Sound::isSignal)
                     ? std::max(musicShare - way * seconds / stepsBack, behindSignals)
                     : std::min(musicShare + way * seconds / comesBack, 1.0f);
}

}  // namespace engine
