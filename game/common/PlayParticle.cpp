/*
 * Collects the particles once at creation, then starts and stops them together. A timed Play
 * starts a task that stops the effect and raises onStop; calling Stop directly doesn't raise it.
 */
#include "game/common/PlayParticle.h"

#include "engine/map/Particles.h"
#include "engine/objects/Object.h"

namespace game {

void PlayParticle::OnCreate() {
    for (engine::Particles* particles : Owner()->GetBelow<engine::Particles>())
        particleSystems.emplace_back(particles);
}

void PlayParticle::Play(float forTime) {
    isPlaying = true;
    // A reference can be empty by now if its particles were destroyed.
    for (const engine::Ref<engine::Particles>& particles : particleSystems)
        if (particles && !particles->Owner()->name.starts_with('$'))
            particles->Play();
    if (forTime > 0)
        Start(StopAfter(forTime));
}

engine::Task<> PlayParticle::StopAfter(float time) {
    co_await engine::Seconds(time);
    // Stops first, so that listeners of onStop already see IsPlaying() as false.
    Stop();
    onStop.Raise();
}

void PlayParticle::Stop() {
    isPlaying = false;
    for (const engine::Ref<engine::Particles>& particles : particleSystems)
        if (particles)
            particles->Stop();
}

engine::Ref<engine::Particles> PlayParticle::GetParticleByIndex(int index) const {
    // Counts objects with $ too. An index out of range throws, also a negative one, which becomes
    // huge in the cast.
    return particleSystems.at(static_cast<std::size_t>(index));
}

}  // namespace game
