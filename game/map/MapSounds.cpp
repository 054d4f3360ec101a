#include "game/map/MapSounds.h"

#include <algorithm>
#include <string_view>

#include "engine/assets/Assets.h"
#include "engine/core/Clock.h"
#include "engine/map/Camera.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundSource.h"

namespace game {

using Clip = engine::Asset<engine::SoundClip>;

namespace {

constexpr float volumes[]{0.4f, 0.8f, 0.9f, 1.0f};
constexpr float farAway = volumes[0];
constexpr std::size_t mostAtOnce = 12, mostOfFamily = 3;
constexpr double apart = 0.08, deathsApart = 0.15;  // seconds

enum class Afar { Silent, Soft, Loud };

Afar HeardFromAfar(std::string_view family) {
    for (const std::string_view loud : {"castle_fall", "tower_fall"})
        if (family == loud)
            return Afar::Loud;
    for (const std::string_view soft : {"castle_hit", "fire_cast", "fire_hit", "ice_cast", "ice_hit", "lightning"})
        if (family == soft)
            return Afar::Soft;
    return Afar::Silent;
}

// "sword" of "sword_2"
std::string_view NameOfFamily(std::string_view clip) {
    const std::size_t end = clip.find_last_not_of("0123456789");
    return end != clip.npos && end + 1 < clip.size() && clip[end] == '_' ? clip.substr(0, end) : clip;
}

}  // namespace

void MapSounds::OnCreate() {
    for (const float volume : volumes) {
        auto* source = engine::NewObject("Sound", Owner())->Add<engine::SoundSource>();
        source->volume = volume;
        sources.emplace_back(source);
    }
}

void MapSounds::Play(const Clip& clip, engine::Vec2 place) {
    const engine::Camera* camera = engine::Camera::Main();
    const bool isSeen = camera && camera->Sees().Contains(place);
    const Afar afar = isSeen ? Afar::Loud : HeardFromAfar(NameOfFamily(clip->name));
    if (afar == Afar::Silent)
        return;

    Family& family = FamilyOf(clip);
    const double now = engine::Clock::Get().RealTime();
    const bool isDeath = clip->name.starts_with("death");
    if (now - family.lastTime < (isDeath ? deathsApart : apart))
        return;  // what is not heard at once is not heard at all
    std::size_t all = 0;
    for (auto& [name, other] : families) {
        std::erase_if(other.ends, [&](double end) { return end <= now; });
        all += other.ends.size();
    }
    if (all >= mostAtOnce || family.ends.size() >= mostOfFamily)
        return;
    family.lastTime = now;
    if (const int count = static_cast<int>(family.clips.size()); count > 1)
        family.last = (family.last + static_cast<std::size_t>(dice.Range(1, count))) % family.clips.size();
    const Clip& chosen = family.clips[family.last];
    family.ends.push_back(now + chosen->length);

    const bool isVaried = family.clips.size() > 1;  // signals are as loud as they were made
    PlayAt(afar == Afar::Soft ? farAway : isVaried ? volumes[static_cast<std::size_t>(dice.Range(1, 4))] : 1, chosen);
}

MapSounds::Family& MapSounds::FamilyOf(const Clip& clip) {
    const std::string_view name = NameOfFamily(clip->name);
    const auto known = families.find(name);
    if (known != families.end())
        return known->second;
    Family& family = families[std::string(name)];
    for (int i = 1; name != clip->name; ++i) {
        const std::string address = "sounds/" + std::string(name) + "_" + std::to_string(i);
        if (!engine::Assets::Get().Exists(address))
            break;
        family.clips.push_back(engine::Assets::Get().LoadNow<engine::SoundClip>(address));
    }
    if (family.clips.empty())
        family.clips.push_back(clip);
    return family;
}

void MapSounds::PlayAt(float volume, const Clip& clip) {
    for (const engine::Ref<engine::SoundSource>& source : sources)
        if (source && source->volume == volume)
            source->PlayOnce(clip);
}

}  // namespace game
