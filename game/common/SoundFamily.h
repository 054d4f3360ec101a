#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Archive.h"

namespace engine {
class Random;
class SoundClip;
}  // namespace engine

namespace game {

// A group of sounds whose names only differ in the number at the end: "sword_1", "sword_2". Playing one of them plays a
// random one, but not the same twice in a row if there are others.
class SoundFamily {
public:
    using Clip = engine::Asset<engine::SoundClip>;

    static std::string_view NameOf(std::string_view clip);  // "sword" of "sword_2"

    SoundFamily() = default;
    explicit SoundFamily(const Clip& one);

    const Clip& Next(engine::Random& dice);
    bool IsAlone() const { return clips.size() == 1; }

private:
    std::vector<Clip> clips;
    std::size_t last = 0;
};

}  // namespace game
