/*
 * Finds the numbered siblings of a clip by probing addresses from _1 upwards, then picks among
 * them at random without direct repeats.
 */
#include "game/common/SoundFamily.h"

#include <string>

#include "engine/assets/Assets.h"
#include "engine/base/Random.h"
#include "engine/sound/SoundClip.h"

namespace game {

std::string_view SoundFamily::NameOf(std::string_view clip) {
    const std::size_t end = clip.find_last_not_of("0123456789");
    // Cuts only an underscore followed by digits: "sword_2" gives "sword", but "sword2", "sword_"
    // and "12" stay whole.
    return end != clip.npos && end + 1 < clip.size() && clip[end] == '_' ? clip.substr(0, end) : clip;
}

SoundFamily::SoundFamily(const Clip& one) {
    const std::string_view name = NameOf(one->name);
    for (int i = 1; name != one->name; ++i) {
        const std::string address = "sounds/" + std::string(name) + "_" + std::to_string(i);
        // The first gap ends the family: with _1, _2 and _4, the last is not found.
        if (!engine::Assets::Get().Exists(address))
            break;
        clips.push_back(engine::Assets::Get().LoadNow<engine::SoundClip>(address));
    }
    if (clips.empty())
        clips.push_back(one);
}

const SoundFamily::Clip& SoundFamily::Next(engine::Random& dice) {
    if (const int count = static_cast<int>(clips.size()); count > 1)
        last = (last + static_cast<std::size_t>(dice.Range(1, count))) % clips.size();
    return clips[last];
}

}  // namespace game
