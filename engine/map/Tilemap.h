#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/map/Drawable.h"
#include "engine/picture/Mesh.h"

namespace engine {

struct Sprite;

// Ground made of tiles of the same size. It reaches from its object's place to the right and up.
class Tilemap : public Drawable {
public:
    void Describe(Archive& archive) override;

    Vec2 cell{1, 1};
    std::map<std::string, Asset<Sprite>> tiles;  // the sprite for each letter in `rows`
    // One letter for each cell, the top row first. A cell whose letter has no sprite stays empty.
    std::vector<std::string> rows;

    void Swap(const Sprite& from, Asset<Sprite> to);

    Box Bounds() const override;
    void Build(std::vector<Mesh>& out) const override;
    void DrawOn(Painter& painter, const Placement& placement) const override;

private:
    struct Piece {  // a group of cells, small enough that little is drawn outside the screen
        Box area;
        std::vector<Mesh> meshes;
    };
    static constexpr int pieceSide = 16;

    const std::vector<Piece>& Pieces() const;
    void BuildPiece(int left, int bottom, const Asset<Sprite>* const* byLetter, Piece& piece) const;

    mutable std::vector<Piece> pieces;
    mutable Vec2 builtCell;
    mutable std::map<std::string, Asset<Sprite>> builtTiles;
    mutable std::vector<std::string> builtRows;
};

}  // namespace engine
