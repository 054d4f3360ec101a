#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"

namespace engine {

struct Sprite;

// Many small pictures that fly apart and fade: sparks, smoke, coins.
class Particles : public Drawable {
public:
    struct Burst {  // so many at once
        float at = 0;
        int count = 10;
        float factor = 1;  // times `count`

        void Describe(Archive& archive);
    };

    void Describe(Archive& archive) override;
    void OnCreate() override;
    void OnLateUpdate() override;

    Asset<Sprite> sprite;
    std::vector<Asset<Sprite>> frames;  // in place of the sprite: one after the other in the course of a life
    float duration = 1;                 // of one round, in seconds
    float rate = 10;                    // new ones a second
    float life = 1;                     // seconds of each
    float speed = 1, direction = 90;    // at the start: units a second, degrees
    float spread = 360;                 // degrees between the outermost directions
    float gravity = 0;                  // units a second, each second, downward
    float radius = 0;                   // of the disc they start from
    float startSize = 1, endSize = 1;   // times the sprite's own
    Color endColor;                     // at the end of a life; `color` is that of the start
    std::vector<Burst> bursts;
    bool loop = false;
    bool playOnCreate = false;
    bool inWorld = true;    // they stay behind when their object moves on
    bool realTime = false;  // they fly on while the game is paused

    void Play();             // from the start
    void Stop();             // no new ones
    bool IsPlaying() const;  // until Stop, or until the last one is gone

    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override;
    void DrawOn(Painter& painter, const Placement& placement) const override;
    Color Tint() const override { return {}; }

private:
    struct Particle {
        float born;
        Vec2 from, velocity;  // in the world, or seen from its object
    };

    double Now() const;
    float Age() const;           // seconds since Play
    int DueBy(float age) const;  // how many have started by then
    float LastsFor() const;      // until the last one is gone
    void Emit(int count, float age);
    Vec2 PlaceOf(const Particle& particle, float age) const;  // in local units
    const Sprite* PictureAt(float share) const;               // of a life; none
    void Fill(std::vector<Mesh>& out, std::size_t next) const;
    float Dice();  // 0 to 1; never the game's own dice

    std::vector<Particle> flying;
    mutable std::vector<Mesh> drawn;  // of the last frame: in a battle hundreds of them are drawn in each
    double began = 0;
    int started = 0;
    bool playing = false;  // new ones come
    std::uint32_t seed = 0;
};

}  // namespace engine
