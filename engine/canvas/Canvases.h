#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"

namespace engine {

class Camera;
class Canvas;
class CanvasPicture;
class CanvasTree;
class Painter;
struct Placement;

// All canvases of one run: their layout step, their order and their drawing.
class Canvases {
public:
    // A canvas with an order of its own: a root, or a nested one.
    struct Layer {
        CanvasTree* tree;
        CanvasPicture* picture;
        int index;  // in the tree's Canvases()
        Canvas* canvas;
    };

    static Canvases& Get();
    Canvases();
    ~Canvases();

    void Add(Canvas& canvas);
    void Remove(Canvas& canvas);

    void Update();  // the layout step
    void Gather();  // where everything is now, without a layout

    const CanvasTree* TreeOf(const Canvas& canvas) const;  // none while it is not shown

    // Overlays, in front of the canvases of each camera, in front of those in the world. Later covers earlier.
    const std::vector<Layer>& InOrder() const { return layers; }

    void DrawInWorld(const Canvas& canvas, Painter& painter, const Placement& ofCanvas);

private:
    struct Entry {
        Canvas* canvas;  // none: it went in the middle of a layout
        std::unique_ptr<CanvasTree> tree;
        std::unique_ptr<CanvasPicture> picture;
    };

    void Sweep();
    void SortLayers();
    void DrawFor(const Camera* camera, Painter& painter);

    std::vector<Entry> entries;
    std::vector<Layer> layers;
    std::vector<Subscription> subscriptions;
    bool updating = false;
    bool fresh = false;  // gathered in this frame, and nothing was freed since
};

}  // namespace engine
