#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/core/Task.h"
#include "engine/objects/Component.h"

namespace engine {
class Particles;
}

namespace game {

// Plays all particles of its object and the objects below as one effect. Objects whose name begins with $ are left out.
class PlayParticle : public engine::Component {
public:
    void OnCreate() override;

    void Play(float forTime = 0);  // plays for this many seconds of game time; 0: until Stop
    void Stop();
    bool IsPlaying() const { return isPlaying; }
    engine::Ref<engine::Particles> GetParticleByIndex(int index) const;

    engine::Event<> onStop;  // raised when the time given to Play is over

private:
    engine::Task<> StopAfter(float time);

    std::vector<engine::Ref<engine::Particles>> particleSystems;
    bool isPlaying = false;
};

}  // namespace game
