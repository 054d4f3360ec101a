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

// Looks at the world from its object's place.
class Camera : public Component {
public:
    static Camera* Main();  // the active one whose object has the tag "MainCamera"

    void Describe(Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    float size = 5;                         // half the height it sees
    Box view{{0, 0}, {1, 1}};               // its share of the screen or target
    int depth = 0;                          // order among cameras; later covers earlier
    std::vector<std::string> only, except;  // layers; `only` empty: all
    std::optional<Color> background;        // none: draws over what is there
    std::shared_ptr<Texture> target;        // none: the screen

    Vec3 ToWorld(Vec2 screen) const;  // z 0
    Vec2 ToScreen(Vec3 world) const;
    void Draw();  // now, into `target`

    Vec2 Pixels() const;           // size of the screen or target
    Box Part() const;              // of it that the camera fills: pixels, y up
    Box Sees() const;              // of the world; what is around it when the camera is turned
    Placement WorldPlace() const;  // of world units on the Painter
    bool Shows(std::string_view layer) const;
    void DrawOn(Painter& painter);           // all that it shows
    void DrawWorld(Painter& painter) const;  // only what lies in the world
};

}  // namespace engine
