#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"

namespace engine {
struct Sprite;
}

namespace game {
class LevelBadge;

// The bar over a map object that shows how much it can still take. It is made anew only when that changes, and is one
// drawable with all its parts: a large battle has a thousand.
class HpMapObject : public engine::Drawable {
public:
    void Describe(engine::Archive& archive) override;

    void SetFill(float fill);             // the share that is left
    void CreateDividers(float hp);        // one for each `perDivide` points, as far as they fit
    void SetLevelUpgradeUnit(int level);  // from 0 on; below 0 nothing changes
    void SetEnemyColor();
    engine::Color Color() const { return fillColor; }  // of its filling, and of the damage numbers
    int Parts() const { return parts; }                // into which it is cut

    engine::Box Bounds() const override { return {size * -0.5f, size}; }
    void Build(std::vector<engine::Mesh>& out) const override;
    void DrawOn(engine::Painter& painter, const engine::Placement& placement) const override;

private:
    engine::Asset<engine::Sprite> frame, filling, divider;
    engine::Vec2 size, fillSize;
    engine::Color fillColor, enemyColor;
    float perDivide = 25;
    engine::Ref<LevelBadge> levelBlock;  // hidden until a level is set

    float fill = 1;
    int parts = 1;
    mutable std::vector<engine::Mesh> picture;  // empty: to be made
};

}  // namespace game
