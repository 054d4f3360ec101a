#pragma once

#include <memory>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/picture/Material.h"
#include "engine/picture/Mesh.h"

namespace engine {

class Renderer;
class Texture;

// Where a mesh goes: its own units as pixels of the target, y down.
struct Placement {
    Vec2 origin, right{1, 0}, up{0, 1};  // for a mesh with y up, `up` points to smaller y
    Color tint;
};

// The one way to the renderer, for canvases and the world. What follows each other with the same texture, blend and
// clip becomes one draw call. Each edge of an upright quad lies on a whole pixel, so that neighbours share it.
class Painter {
public:
    explicit Painter(Renderer& renderer);
    ~Painter();

    void Draw(const Mesh& mesh, const Material* material);  // pixels of the target, y down
    void Draw(const Mesh& mesh, const Material* material, const Placement& placement);
    void PushClip(Box pixels);  // clips intersect
    void PopClip();
    void PushTarget(Texture& target);  // has no clip at first
    void PopTarget();
    void Clear(const Color& color);  // fills the whole target, clear colours too
    void Flush();                    // sends what is still held back

    void BeginShapes();  // from here on everything is drawn in white, for masks
    void EndShapes();

    Box Sees(const Placement& placement) const;  // of what is placed so, in its own units
    Box Visible() const;                         // what can be drawn on now: the target within the clips
    Vec2 Size() const;                           // of the target
    Renderer& Device() const;
    int DrawCalls() const;

private:
    struct State;
    std::unique_ptr<State> state;
};

}  // namespace engine
