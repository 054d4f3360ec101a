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

class Canvases {
public:
    // A root canvas, or a nested one with its own order.
    struct Layer {
        CanvasTree* tree;
        CanvasPicture* picture;
        int index;
        Canvas* canvas;
    };

    static Canvases& Get();
    Canvases();
    ~Canvases();

    void Add(Canvas& canvas);
    void Remove(Canvas& canvas);

    void Update();
    void Gather();

    const CanvasTree* TreeOf(const Canvas& canvas) const;

    // Sorted in drawing order: first the canvases in the world, then those of each camera, then the overlays.
    const std::vector<Layer>& InOrder() const { return layers; }

    void DrawInWorld(const Canvas& canvas, Painter& painter, const Placement& ofCanvas);

private:
    struct Entry {
        Canvas* canvas;  // null: the canvas was removed during an update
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
    bool isGathered = false;
};

}  // namespace engine
