#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/canvas/CanvasTree.h"

namespace engine {

class Material;
class Painter;
class Texture;
struct Placement;

// The picture of a canvas. Parts that don't overlap may be drawn in a different order if that saves draw calls.
class CanvasPicture {
public:
    explicit CanvasPicture(const CanvasTree& tree) : tree(tree) {}

    // Draws the root canvas or a nested one with its own order; `layer` is its index in the tree's Canvases(). `place`
    // converts from world units to pixels.
    void Draw(Painter& painter, int layer, const Placement& place);

private:
    struct Piece {
        int item, mesh;
        Box bounds;  // in the world
        int next;    // the batch's next piece; -1: none
    };
    struct Batch {
        const Texture* texture;
        const Material* material;
        Box clip;
        bool clipped;
        int layer;
        Box bounds;
        int first, last;
    };

    void Build();
    Affine PlaceOf(const CanvasTree::Item& item) const;
    void Add(int item, int mesh, int layer);
    int FindBatch(const Batch& fitting, const Box& bounds);
    bool Covers(const Batch& batch, const Box& bounds) const;

    const CanvasTree& tree;
    int version = -1;
    std::vector<Piece> pieces;
    std::vector<Batch> batches;
};

}  // namespace engine
