#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"
#include "engine/picture/Sprite.h"

namespace game {

// The bar over a map object that shows its hit points, with its level beside it. It is one drawable that changes only
// when needed, because a large battle has a thousand bars.
class HpMapObject : public engine::Drawable {
public:
    void Describe(engine::Archive& archive) override;

    void SetFill(float fill);             // from 0 to 1
    void CreateDividers(float hp);        // one part for each `perDivide` hit points, up to a limit
    void SetLevelUpgradeUnit(int level);  // counted from 0; ignored if negative
    void SetEnemyColor();
    engine::Color Color() const { return fillColor; }
    int Parts() const { return parts; }
    int Level() const { return level; }  // as players see it, counted from 1; 0: no level is shown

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
        std::vector<engine::Asset<engine::Sprite>> digits;
        engine::Vec2 place, size;  // the centre and size of the badge; digits are scaled like it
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
    mutable bool isPictureOld = true;
};

}  // namespace game
