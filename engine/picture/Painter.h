#pragma once

#include <memory>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/picture/Material.h"
#include "engine/picture/Mesh.h"

namespace engine {

class Renderer;
class Texture;

// Converts a mesh's own units to pixels of the target, y down.
struct Placement {
    Vec2 origin, right{1, 0}, up{0, 1};  // if the mesh's y axis points up, `up` has a negative y
    Color tint;
};

// Consecutive meshes with the same texture, blend mode and clip become one draw call.
class Painter {
public:
    explicit Painter(Renderer& renderer);
    ~Painter();

    void Draw(const Mesh& mesh, const Material* material);  // in pixels of the target, y down
    void Draw(const Mesh& mesh, const Material* material, const Placement& placement);
    void PushClip(Box pixels);  // the visible area is inside all pushed clips
    void PopClip();
    void PushTarget(Texture& target);  // the clips of the previous target don't apply
    void PopTarget();
    void Clear(const Color& color);  // fills the whole target, also with a transparent colour
    void Flush();

    void BeginShapes();  // until EndShapes, everything is drawn in white; used for masks
    void EndShapes();

    Box Sees(const Placement& placement) const;  // the visible area in the units of something with this placement
    Box Visible() const;
    Vec2 Size() const;
    Renderer& Device() const;
    int DrawCalls() const;

private:
    struct State;
    std::unique_ptr<State> state;
};

}  // namespace engine
