#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Sprite.h"

namespace game {

// The bar over a map object that shows how much it can still take, with its level beside it. It is made anew only when
// that changes, and is one drawable with all its parts: a large battle has a thousand.
class HpMapObject : public engine::Drawable {
public:
    void Describe(engine::Archive& archive) override;

    void SetFill(float fill);             // the share that is left
    void CreateDividers(float hp);        // one for each `perDivide` points, as far as they fit
    void SetLevelUpgradeUnit(int level);  // from 0 on; below 0 nothing changes
    void SetEnemyColor();
    engine::Color Color() const { return fillColor; }  // of its filling, and of the damage numbers
    int Parts() const { return parts; }                // into which it is cut
    int Level() const { return level; }                // as players count, from 1 on; 0: none is shown

    engine::Box Bounds() const override;
    void Build(std::vector<engine::Mesh>& out) const override;
    void DrawOn(engine::Painter& painter, const engine::Placement& placement) const override;

private:
    struct LevelBlock {
        void Describe(engine::Archive& archive) {
            archive("badge", badge)("digits", digits)("place", place)("size", size);
        }
        engine::Box Area() const { return {place - size / 2, size}; }

        engine::Asset<engine::Sprite> badge;
        std::vector<engine::Asset<engine::Sprite>> digits;  // from 0 to 9
        engine::Vec2 place, size;                           // the badge has its middle there; digits fit to it
    };

    engine::Box Whole() const { return {size * -0.5f, size}; }
    void AddLevel(std::vector<engine::Mesh>& out) const;

    engine::Asset<engine::Sprite> frame, filling, divider;
    engine::Vec2 size, fillSize;
    engine::Color fillColor, enemyColor;
    float perDivide = 25;
    LevelBlock levelBlock;

    float fill = 1;
    int parts = 1, level = 0;
    mutable std::vector<engine::Mesh> picture;
    mutable bool isOld = true;  // to be made anew
};

}  // namespace game
