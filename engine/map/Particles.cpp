/*
 * Emits particles and draws them as textured quads. A particle stores only its birth, start and
 * velocity; its place, size and colour are computed from its age when needed, so nothing is moved
 * from frame to frame. OnLateUpdate removes expired particles and emits the difference between
 * DueBy and `started`. Ages count from `began`, which Play sets.
 */
#include "engine/map/Particles.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/BoxAround.h"
#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Sprite.h"

namespace engine {

void Particles::Burst::Describe(Archive& archive) { archive("at", at)("count", count)("factor", factor); }

void Particles::Describe(Archive& archive) {
    Drawable::Describe(archive);
    archive("sprite", sprite)("frames", frames)("duration", duration)("rate", rate)("life", life)("speed", speed);
    archive("direction", direction)("spread", spread)("gravity", gravity)("radius", radius);
    archive("startSize", startSize)("endSize", endSize)("endColor", endColor)("bursts", bursts);
    archive("loop", loop)("playOnCreate", playOnCreate)("inWorld", inWorld)("realTime", realTime);
    archive.Action("Play", &Particles::Play).Action("Stop", &Particles::Stop);
}

void Particles::OnCreate() {
    if (playOnCreate)
        Play();
}

double Particles::Now() const { return realTime ? Clock::Get().RealTime() : Clock::Get().Time(); }

// Subtracts as double, so that ages stay exact enough as float even when the clock has run for
// long.
float Particles::Age() const { return static_cast<float>(Now() - began); }

void Particles::Play() {
    began = Now();
    flying.clear();
    started = 0;
    playing = true;
    // The same object repeats the same dice after each Play.
    seed = Owner()->Id();
    // Emits at once what is due at age 0, such as a burst at the very beginning.
    if (Renderer::IsWatched())
        Emit(DueBy(0), 0);
}

void Particles::Stop() { playing = false; }

int Particles::DueBy(float age) const {
    const float round = std::max(duration, 0.01f);
    const auto rounds = loop ? static_cast<int>(age / round) : 0;
    const float within = loop ? age - static_cast<float>(rounds) * round : age;
    float due = rate * (loop ? age : std::min(age, duration));
    for (const Burst& burst : bursts)
        due += static_cast<float>(burst.count) * burst.factor * static_cast<float>(rounds + (within >= burst.at));
    return static_cast<int>(std::clamp(due, 0.0f, 1e6f));
}

float Particles::LastsFor() const {
    float last = rate > 0 ? duration : 0;
    for (const Burst& burst : bursts)
        last = std::max(last, burst.at);
    return last + life;
}

bool Particles::IsPlaying() const { return playing && (loop || Age() < LastsFor()); }

void Particles::OnLateUpdate() {
    const float age = Age();
    // Runs after Stop too, so that the remaining particles can expire.
    std::erase_if(flying, [&](const Particle& particle) { return age - particle.born >= life; });
    if (playing && Renderer::IsWatched())
        Emit(DueBy(age) - started, age);
}

void Particles::Emit(int count, float age) {
    // Counts all that are due, even beyond the 500 created at most. A backlog, for instance from a
    // time when nobody watched, is therefore dropped and not made up for later.
    started += std::max(count, 0);
    constexpr int most = 500;
    const Object& object = *Owner();
    const Vec3 center = object.Position();
    for (int i = 0; i < std::min(count, most); ++i) {
        // The root spreads the particles evenly over the disc; without it they would crowd at the
        // centre. A dice of 0.25 gives half the radius, which encloses a quarter of the area.
        const Vec2 from = Turned({radius * std::sqrt(Dice()), 0}, 360 * Dice());
        const Vec2 velocity = Turned({speed, 0}, direction + spread * (Dice() - 0.5f));
        // Subtracting the object's position from the converted point leaves only the turned and
        // scaled velocity.
        if (inWorld)
            flying.push_back({age, object.ToWorld(from), object.ToWorld(velocity) - center});
        else
            flying.push_back({age, from, velocity});
    }
}

float Particles::Dice() {
    seed += 0x9E3779B9;
    std::uint32_t mixed = (seed ^ seed >> 16) * 0x85EBCA6B;
    mixed = (mixed ^ mixed >> 13) * 0xC2B2AE35;
    // Keeps 24 bits, which a float holds exactly, so the result stays below 1.
    return static_cast<float>((mixed ^ mixed >> 16) >> 8) / static_cast<float>(1 << 24);
}

Vec2 Particles::PlaceOf(const Particle& particle, float age) const {
    const float flown = age - particle.born;
    // Depends only on the age, so the path is the same at any frame rate. Gravity pulls down in
    // the world if `inWorld` is set, otherwise along the object's own axis.
    const Vec2 place = particle.from + particle.velocity * flown - Vec2{0, gravity * flown * flown / 2};
    return inWorld ? Vec2(Owner()->ToLocal(place)) : place;
}

const Sprite* Particles::PictureAt(float share) const {
    if (frames.empty())
        return sprite.get();
    const auto frame = static_cast<std::size_t>(share * static_cast<float>(frames.size()));
    // A share of 1 would give an index past the end, so it shows the last frame.
    return frames[std::min(frame, frames.size() - 1)].get();
}

Box Particles::Bounds() const {
    const Sprite* first = PictureAt(0);
    if (flying.empty() || !first)
        return {};
    const float age = Age();
    BoxAround bounds;
    for (const Particle& particle : flying)
        bounds.Add(PlaceOf(particle, age));
    const Box places = bounds.Whole();
    Vec2 size = first->size;
    for (const Asset<Sprite>& frame : frames)
        size = {std::max(size.x, frame->size.x), std::max(size.y, frame->size.y)};
    // Adds a full picture size on each side, because the pivot may lie at an edge of the picture.
    const Vec2 reach = size / first->pixelsPerUnit * std::max(startSize, endSize);
    return {places.min - reach, places.size + reach * 2};
}

void Particles::Build(std::vector<Mesh>& out) const { Fill(out, out.size()); }

void Particles::DrawOn(Painter& painter, const Placement& placement) const {
    // Reuses the meshes of the last frame with their memory, whereas Build appends to the caller's
    // list and leaves its meshes alone.
    Fill(drawn, 0);
    DrawAll(drawn, painter, placement);
}

void Particles::Fill(std::vector<Mesh>& out, std::size_t next) const {
    for (std::size_t old = next; old < out.size(); ++old) {
        out[old].texture = nullptr;
        out[old].corners.clear();
    }
    const float age = Age();
    Mesh* mesh = nullptr;
    for (const Particle& particle : flying) {
        const float share = std::clamp((age - particle.born) / std::max(life, 1e-3f), 0.0f, 1.0f);
        const Sprite* picture = PictureAt(share);
        if (!picture)
            return;
        // Starts a new mesh whenever the texture changes, which keeps the particles in their
        // drawing order.
        if (!mesh || mesh->texture != picture->texture) {
            if (next == out.size())
                out.emplace_back();
            // Taken after emplace_back, which may move the meshes in memory.
            mesh = &out[next++];
            mesh->texture = picture->texture;
            mesh->glides = true;
        }
        const Vec2 size = picture->size / picture->pixelsPerUnit * Mix(startSize, endSize, share);
        mesh->AddQuad(Box{PlaceOf(particle, age) - size * picture->pivot, size}, picture->Uv(),
                      Mix(color, endColor, share));
    }
}

}  // namespace engine
