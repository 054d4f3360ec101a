/*
 * Plays sounds when the skeleton reports an event in a clip or the end of a clip. OnStart connects
 * both signals to Hear, which picks the matching sounds.
 */
#include "game/units/ClipSounds.h"

#include "engine/motion/Played.h"
#include "engine/motion/Skeleton.h"
#include "engine/objects/Beside.h"
#include "engine/sound/SoundClip.h"
#include "game/units/MapObject.h"

namespace game {

void ClipSounds::Describe(engine::Archive& archive) { archive("sounds", sounds); }

void ClipSounds::Sound::Describe(engine::Archive& archive) { archive("clip", clip)("sound", sound)("blows", blows); }

void ClipSounds::OnStart() {
    auto& figure = engine::Beside<engine::Skeleton>(*this);
    figure.onEvent.Connect(this, [this](const engine::Played& played, const std::string&) { Hear(played, true); });
    figure.onComplete.Connect(this, [this](const engine::Played& played) { Hear(played, false); });
}

void ClipSounds::Hear(const engine::Played& played, bool isBlow) const {
    // Names match by their beginning, so "attack" also covers "attack_2". All matching entries
    // play, and without a MapObject above none does.
    for (const Sound& one : sounds)
        if (one.blows == isBlow && played.clip.starts_with(one.clip))
            if (const auto* owner = Owner()->GetAbove<MapObject>())
                owner->PlayOwnSound(one.sound);
}

}  // namespace game
