#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/canvas/CanvasTree.h"

namespace engine {

class Material;
class Painter;
class Texture;
struct Placement;

// What a canvas looks like. Pictures that do not overlap change their order where that saves a draw call: a list with
// an icon, a frame and two texts in each row takes no more of them than a single row.
class CanvasPicture {
public:
    explicit CanvasPicture(const CanvasTree& tree) : tree(tree) {}

    // One of the canvases that have an order of their own; `place`: of a unit of the world.
    void Draw(Painter& painter, int layer, const Placement& place);

private:
    struct Piece {  // one mesh of one graphic
        int item, mesh;
        Box bounds;  // in the world
        int next;    // of the same batch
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
    Affine PlaceOf(const CanvasTree::Item& item) const;  // where it is drawn, in the world
    void Add(int item, int mesh, int layer);
    int FindBatch(const Batch& fitting, const Box& bounds);
    bool Covers(const Batch& batch, const Box& bounds) const;

    const CanvasTree& tree;
    int version = -1;  // of the tree, when this was built
    std::vector<Piece> pieces;
    std::vector<Batch> batches;
};

}  // namespace engine
