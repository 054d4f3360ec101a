#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/base/Random.h"
#include "engine/objects/Component.h"
#include "game/common/SoundFamily.h"

namespace engine {
class SoundClip;
class SoundSource;
}  // namespace engine

namespace game {

// Plays the sounds of the map. If many units make the same sound, only some of them are heard. Most sounds outside the
// screen are softer or silent.
class MapSounds : public engine::Component {
public:
    void OnCreate() override;

    void Play(const engine::Asset<engine::SoundClip>& clip, engine::Vec2 place);

private:
    struct Family {
        SoundFamily sounds;
        double lastTime = -1;
        std::vector<double> ends;
    };

    Family& FamilyOf(const engine::Asset<engine::SoundClip>& clip);
    void PlayAt(float volume, const engine::Asset<engine::SoundClip>& clip);

    std::map<std::string, Family, std::less<>> families;
    std::vector<engine::Ref<engine::SoundSource>> sources;
    engine::Random dice;  // separate random numbers, so that sounds never change a battle
};

}  // namespace game
