/*
 * Decides for each requested sound whether it is heard and how loudly. A request first passes a
 * check of place, then the limits on how often and how many at once, and only then picks a variant
 * and a volume. Each family keeps the time of its last sound and the ends of those still playing.
 * There is one sound source per volume, made in OnCreate, and PlayAt finds the source by its
 * volume.
 */
#include "game/map/MapSounds.h"

#include <algorithm>
#include <string_view>

#include "engine/core/Clock.h"
#include "engine/map/Camera.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundSource.h"

namespace game {

using Clip = engine::Asset<engine::SoundClip>;

namespace {

// The volumes must differ from each other, or PlayAt would play a clip on two sources at once.
constexpr float volumes[]{0.4f, 0.8f, 0.9f, 1.0f};
constexpr float farAway = volumes[0];
constexpr std::size_t mostAtOnce = 12, mostOfFamily = 3;
constexpr double apart = 0.08, deathsApart = 0.15;  // the shortest times between two sounds of one kind, in seconds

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
    // On the screen every family is loud. Elsewhere, or without a main camera, a family that
    // HeardFromAfar doesn't list is dropped here.
    const Afar afar = isSeen ? Afar::Loud : HeardFromAfar(SoundFamily::NameOf(clip->name));
    if (afar == Afar::Silent)
        return;

    Family& family = FamilyOf(clip);
    const double now = engine::Clock::Get().RealTime();
    const bool isDeath = clip->name.starts_with("death");
    // A dropped request doesn't change lastTime, so requests that come too early don't push back
    // the next sound. With 0.1 seconds between them, a second death is dropped but a second hit of
    // a castle isn't.
    if (now - family.lastTime < (isDeath ? deathsApart : apart))
        return;
    // Sounds that have ended are removed from all families first, because old entries would count
    // against both limits.
    std::size_t all = 0;
    for (auto& [name, other] : families) {
        std::erase_if(other.ends, [&](double end) { return end <= now; });
        all += other.ends.size();
    }
    if (all >= mostAtOnce || family.ends.size() >= mostOfFamily)
        return;
    family.lastTime = now;
    const Clip& chosen = family.sounds.Next(dice);
    family.ends.push_back(now + chosen->length);

    const bool isVaried = !family.sounds.IsAlone();  // a sound without variants is a signal, so its volume isn't varied
    // Range excludes its upper end, so it gives 1 to 3, which means 0.8, 0.9 or 1.0. The 0.4 at
    // index 0 is kept for soft sounds from afar.
    PlayAt(afar == Afar::Soft ? farAway : isVaried ? volumes[static_cast<std::size_t>(dice.Range(1, 4))] : 1, chosen);
}

MapSounds::Family& MapSounds::FamilyOf(const Clip& clip) {
    const std::string_view name = SoundFamily::NameOf(clip->name);
    const auto known = families.find(name);
    return known != families.end() ? known->second : families.emplace(name, Family{SoundFamily(clip)}).first->second;
}

void MapSounds::PlayAt(float volume, const Clip& clip) {
    // Comparing floats exactly works here because each volume passed in equals an entry of the
    // table that OnCreate used.
    for (const engine::Ref<engine::SoundSource>& source : sources)
        if (source && source->volume == volume)
            source->PlayOnce(clip);
}

}  // namespace game
