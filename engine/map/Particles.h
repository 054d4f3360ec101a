#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"

namespace engine {

struct Sprite;

class Particles : public Drawable {
public:
    struct Burst {
        float at = 0;  // seconds from the beginning of a round
        int count = 10;
        float factor = 1;

        void Describe(Archive& archive);
    };

    void Describe(Archive& archive) override;
    void OnCreate() override;
    void OnLateUpdate() override;

    Asset<Sprite> sprite;
    // If set, each particle shows these pictures in turn during its life, instead of the sprite.
    std::vector<Asset<Sprite>> frames;
    float duration = 1;                // length of one round, in seconds
    float rate = 10;                   // new particles in a second
    float life = 1;                    // seconds that each particle lives
    float speed = 1, direction = 90;   // at the start, in units per second and degrees
    float spread = 360;                // degrees between the outermost directions
    float gravity = 0;                 // downward acceleration, in units per second squared
    float radius = 0;                  // radius of the disc in which particles start
    float startSize = 1, endSize = 1;  // multiplies the sprite's size
    Color endColor;                    // colour at the end of a particle's life; `color` is the one at its start
    std::vector<Burst> bursts;
    bool loop = false;
    bool playOnCreate = false;
    bool inWorld = true;    // true: particles stay behind when their object moves
    bool realTime = false;  // true: particles also move while the game is paused

    void Play();
    void Stop();             // starts no new particles; the present ones live on
    bool IsPlaying() const;  // true from Play until Stop, or until the last particle is gone

    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override;
    void DrawOn(Painter& painter, const Placement& placement) const override;
    Color Tint() const override { return {}; }

private:
    struct Particle {
        float born;
        Vec2 from, velocity;  // in the world or relative to the object, depending on `inWorld`
    };

    double Now() const;
    float Age() const;
    int DueBy(float age) const;
    float LastsFor() const;
    void Emit(int count, float age);
    Vec2 PlaceOf(const Particle& particle, float age) const;
    const Sprite* PictureAt(float share) const;
    void Fill(std::vector<Mesh>& out, std::size_t next) const;
    float Dice();  // from 0 to 1; not from Random, whose numbers mustn't depend on what is drawn

    std::vector<Particle> flying;
    mutable std::vector<Mesh> drawn;
    double began = 0;
    int started = 0;
    bool playing = false;
    std::uint32_t seed = 0;
};

}  // namespace engine
