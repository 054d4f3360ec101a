#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/map/Drawable.h"
#include "game/map/ground/GroundBrush.h"

namespace engine {
class Random;
struct Sprite;
}  // namespace engine

namespace game {

// The ground of a map: grass with patches, hills, water and roads. Its lower left corner is at its object. Nobody can
// walk on hills and water, except on bridges.
class MapGround : public engine::Drawable {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    engine::Box Bounds() const override { return {{}, size}; }
    void Build(std::vector<engine::Mesh>& out) const override;
    void DrawOn(engine::Painter& painter, const engine::Placement& placement) const override;

    // How far the nearest road, yard, water or hill is, roughly. 0 or less: there is no room at this place.
    float Room(engine::Vec2 place) const;
    int Seed() const { return seed; }
    const std::vector<std::vector<engine::Vec2>>& Hills() const { return hills; }
    const std::vector<std::vector<engine::Vec2>>& Ponds() const { return ponds; }

private:
    class Line {
    public:
        void Describe(engine::Archive& archive);

        std::vector<engine::Vec2> points;
        float width = 1;
        std::vector<engine::Vec2> bridges;
    };
    class Yard {
    public:
        void Describe(engine::Archive& archive);

        engine::Vec2 at, radius{2.4f, 1};
    };
    class Litter {
    public:
        void Describe(engine::Archive& archive);

        std::vector<engine::Asset<engine::Sprite>> sprites;
        float every = 3;                 // map units between two pictures; 0: no pictures
        engine::Vec2 scale{0.6f, 1.3f};  // the smallest and the largest size, as factors
        float strength = 1;              // from 0 (invisible) to 1 (opaque)
    };

    void BarRiver(const Line& river);
    void Bar(const std::vector<engine::Vec2>& outline);  // nobody can walk inside the outline

    const std::vector<GroundPiece>& Pieces() const;
    void Scatter(const Litter& litter, engine::Random& dice) const;
    void PaintHills(GroundBrush& brush) const;
    void PaintWater(GroundBrush& brush, engine::Random& dice) const;
    void PaintRoads(GroundBrush& brush, engine::Random& dice) const;

    engine::Vec2 size{100, 50};
    int seed = 1;
    std::vector<Litter> litter;
    std::vector<std::vector<engine::Vec2>> hills, ponds;  // outlines without dents
    std::vector<Line> rivers, roads;
    std::vector<Line> ways;  // the curves of all rivers and roads, for Room()
    std::vector<Yard> yards;
    engine::Color grass, hill, rim, earth, earthShade;
    engine::Color sand, sandShade, shore, water, waterLight, waterShade;

    mutable std::vector<GroundPiece> pieces;
};

}  // namespace game
