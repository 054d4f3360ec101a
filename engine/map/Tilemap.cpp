#include "engine/map/Tilemap.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/picture/Material.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Sprite.h"

namespace engine {

void Tilemap::Describe(Archive& archive) {
    Drawable::Describe(archive);
    archive("cell", cell)("tiles", tiles)("rows", rows);
}

void Tilemap::Swap(const Sprite& from, Asset<Sprite> to) {
    for (auto& [letter, tile] : tiles)
        if (tile.get() == &from)
            tile = to;
}

Box Tilemap::Bounds() const {
    std::size_t longest = 0;
    for (const std::string& row : rows)
        longest = std::max(longest, row.size());
    return {{0, 0}, {cell.x * static_cast<float>(longest), cell.y * static_cast<float>(rows.size())}};
}

const std::vector<Tilemap::Piece>& Tilemap::Pieces() const {
    if (cell == builtCell && tiles == builtTiles && rows == builtRows)
        return pieces;
    builtCell = cell;
    builtTiles = tiles;
    builtRows = rows;
    pieces.clear();
    std::array<const Asset<Sprite>*, 256> byLetter{};
    for (const auto& [letter, tile] : tiles)
        if (letter.size() == 1 && tile)
            byLetter[static_cast<unsigned char>(letter[0])] = &tile;
    std::size_t longest = 0;
    for (const std::string& row : rows)
        longest = std::max(longest, row.size());
    for (int bottom = 0; bottom < static_cast<int>(rows.size()); bottom += pieceSide)
        for (int left = 0; left < static_cast<int>(longest); left += pieceSide) {
            Piece piece;
            BuildPiece(left, bottom, byLetter.data(), piece);
            if (!piece.meshes.empty())
                pieces.push_back(std::move(piece));
        }
    return pieces;
}

void Tilemap::BuildPiece(int left, int bottom, const Asset<Sprite>* const* byLetter, Piece& piece) const {
    const auto place = [&](int column, int row) {
        return Vec2{cell.x * static_cast<float>(column), cell.y * static_cast<float>(row)};
    };
    piece.area = {place(left, bottom), cell * pieceSide};
    for (int row = bottom; row < std::min(bottom + pieceSide, static_cast<int>(rows.size())); ++row) {
        const std::string& letters = rows[rows.size() - 1 - row];
        for (int column = left; column < std::min(left + pieceSide, static_cast<int>(letters.size())); ++column) {
            const Asset<Sprite>* tile = byLetter[static_cast<unsigned char>(letters[column])];
            if (!tile)
                continue;
            const Sprite& sprite = **tile;
            auto mesh = std::find_if(piece.meshes.begin(), piece.meshes.end(),
                                     [&](const Mesh& other) { return other.texture == sprite.texture; });
            if (mesh == piece.meshes.end())
                mesh = piece.meshes.insert(mesh, Mesh{sprite.texture, {}, {}});
            mesh->AddQuad(Box{place(column, row), cell}, sprite.Uv(), {});
        }
    }
}

void Tilemap::Build(std::vector<Mesh>& out) const {
    for (const Piece& piece : Pieces())
        out.insert(out.end(), piece.meshes.begin(), piece.meshes.end());
}

void Tilemap::DrawOn(Painter& painter, const Placement& placement) const {
    Placement tinted = placement;
    tinted.tint = placement.tint * color;
    const Box seen = painter.Sees(placement);
    for (const Piece& piece : Pieces())
        if (piece.area.Touches(seen))
            for (const Mesh& mesh : piece.meshes)
                painter.Draw(mesh, material.get(), tinted);
}

}  // namespace engine
