#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"

namespace engine {
struct Sprite;
}

namespace game {
class HighLightPlaceToBuildMsg;
class InfoBuilding;

// Shows dots on the open ground where the chosen house can stand.
class FreeGround : public engine::Drawable {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    bool HasRoom() const { return !dots[0].corners.empty(); }
    engine::Vec2 Nearest(engine::Vec2 to) const;  // call it only if HasRoom()

    engine::Box Bounds() const override;
    void Build(std::vector<engine::Mesh>& out) const override { out.push_back(dots[0]); }
    void DrawOn(engine::Painter& painter, const engine::Placement& placement) const override;

private:
    void OnHighlight(const HighLightPlaceToBuildMsg& message);
    void Paint(const InfoBuilding& house);

    engine::Asset<engine::Sprite> dot;
    float scale = 1;
    std::vector<engine::Mesh> dots = std::vector<engine::Mesh>(1);  // always one mesh; DrawAll needs a list
};

}  // namespace game
