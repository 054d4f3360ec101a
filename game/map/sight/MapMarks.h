#pragma once

#include "engine/base/Archive.h"
#include "engine/canvas/Graphic.h"

namespace engine {
struct Sprite;
}

namespace game {
class MapObject;

// The moving part of the small map. It is one drawing, renewed several times a second.
class MapMarks : public engine::Graphic {
public:
    void Describe(engine::Archive& archive) override;
    void Build(std::vector<engine::Mesh>& out) const override;
    Change Look() override;

private:
    void AddFog(engine::Mesh& mesh) const;
    void AddMarks(std::vector<engine::Mesh>& out, bool isAboveFog) const;
    void AddObjects(std::vector<engine::Mesh>& out) const;
    void AddView(std::vector<engine::Mesh>& out) const;
    engine::Vec2 PlaceOf(engine::Vec2 world) const;
    void Add(std::vector<engine::Mesh>& out, const engine::Sprite* sprite, engine::Box area) const;

    engine::Asset<engine::Sprite> home, enemyHome, dot, enemyDot, view;
    float homeSize = 24, dotSize = 9;
    engine::Color unknown{0.17f, 0.12f, 0.24f, 0.9f}, seen{0.17f, 0.12f, 0.24f, 0.4f};
    double nextLook = 0;
};

}  // namespace game
