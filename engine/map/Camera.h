#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

class Painter;
class Texture;
struct Placement;

class Camera : public Component {
public:
    static Camera* Main();  // the active camera whose object has the tag "MainCamera"

    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    float size = 5;            // half the height of the visible part of the world
    Box view{{0, 0}, {1, 1}};  // the part of the screen or target that it fills, in shares
    int depth = 0;             // cameras are drawn in this order, the highest on top
    // The camera shows the layers in `only`, or all if that is empty, but never those in `except`.
    std::vector<std::string> only, except;
    std::optional<Color> background;  // if empty, the camera draws over the existing picture
    std::shared_ptr<Texture> target;  // null: the screen

    Vec3 ToWorld(Vec2 screen) const;  // the result's z is 0
    Vec2 ToScreen(Vec3 world) const;
    void Draw();  // draws into `target` at once

    Vec2 Pixels() const;
    Box Part() const;  // the part of the screen or target that it fills, in pixels, y up
    Box Sees() const;  // the visible part of the world; for a turned camera, a box around it
    Placement WorldPlace() const;
    bool Shows(std::string_view layer) const;
    void DrawOn(Painter& painter);
    void DrawWorld(Painter& painter) const;
};

}  // namespace engine
