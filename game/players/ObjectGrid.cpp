/*
 * Finds a player's objects within a radius without measuring the distance to each of them. Refresh
 * sorts the objects into square cells, at most once a frame unless something was added or has
 * jumped, and Collect visits just the cells that the circle may touch. Matches are first marked as
 * bits by index, then read in ascending order, which restores the order given to Add.
 */
#include "game/players/ObjectGrid.h"

#include <algorithm>
#include <bit>

#include "engine/core/Clock.h"
#include "game/common/Vector2Extension.h"
#include "game/units/MapObject.h"

namespace game {

using engine::Vec2;

namespace {

constexpr float cellSize = 4;
constexpr int side = 32;   // cells in each row and column; objects outside belong to the outermost cells
constexpr float step = 1;  // map units; in a usual frame, no object moves this far without a jump
constexpr int bitsPerWord = 64;

// Clamping sends positions off the map to the border cells: 10 gives cell 2, -3 gives 0 and 500
// gives 31.
int CellOf(float at) { return static_cast<int>(std::clamp(at / cellSize, 0.0f, side - 1.0f)); }

bool IsNearer(Vec2 a, Vec2 b, float radius) { return SquaredDistance(a, b) < radius * radius; }

}  // namespace

void ObjectGrid::Add(MapObject& object, std::uint64_t order) {
    const auto after = std::ranges::upper_bound(entries, order, {}, &Entry::order);
    // Inserting shifts the indexes of later entries, so the chains in `first` and `next` are
    // invalid until the next Refresh.
    entries.insert(after, {order, &object, {}, -1});
    isStale = true;
}

void ObjectGrid::Remove(const MapObject& object) {
    // The entry is only emptied, not erased, so indexes stay valid even between two searches of a
    // frame. Refresh erases it later.
    const auto found = std::ranges::find(entries, &object, &Entry::object);
    if (found != entries.end())
        found->object = nullptr;
}

void ObjectGrid::Refresh() const {
    std::erase_if(entries, [](const Entry& entry) { return !entry.object; });
    first.assign(side * side, -1);
    near.assign(entries.size() / bitsPerWord + 1, 0);
    for (std::size_t i = 0; i < entries.size(); ++i) {
        Entry& entry = entries[i];
        entry.at = entry.object->Position();
        int& head = first[CellOf(entry.at.y) * side + CellOf(entry.at.x)];
        // Puts the entry at the head of its cell's chain; -1 ends the chain.
        entry.next = std::exchange(head, static_cast<int>(i));
    }
    frame = engine::Clock::Get().Frame();
    isStale = false;
}

void ObjectGrid::Collect(Vec2 center, float radius, std::vector<MapObject*>& found) const {
    if (isStale || frame != engine::Clock::Get().Frame())
        Refresh();
    // Stored positions may be up to a step old, so the search is wider by that much: radius 5
    // looks within 6 and trusts stored positions only within 4.
    const float reach = radius + step;
    const int left = CellOf(center.x - reach), right = CellOf(center.x + reach);
    const int bottom = CellOf(center.y - reach), top = CellOf(center.y + reach);
    for (int y = bottom; y <= top; ++y)
        for (int x = left; x <= right; ++x)
            for (int i = first[y * side + x]; i >= 0; i = entries[i].next)
                if (IsNearer(entries[i].at, center, reach))
                    near[i / bitsPerWord] |= std::uint64_t(1) << i % bitsPerWord;

    // Objects beyond `sure` may have crossed the radius since the last Refresh, so their current position counts.
    const float sure = std::max(radius - step, 0.0f);
    for (std::size_t word = 0; word < near.size(); ++word)
        for (std::uint64_t bits = std::exchange(near[word], 0); bits; bits &= bits - 1) {
            const Entry& entry = entries[word * bitsPerWord + std::countr_zero(bits)];
            if (entry.object &&
                (IsNearer(entry.at, center, sure) || IsNearer(entry.object->Position(), center, radius)))
                found.push_back(entry.object);
        }
}

}  // namespace game
