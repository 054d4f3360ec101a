/*
 * Keeps the enabled drawables in an unordered array and makes a sorted list of those that one
 * camera sees. Seen filters by layer, alpha and bounds, and packs sorting layer, order and depth
 * into one number. SortByKey sorts by that number, and SortByTree settles runs of equal keys by
 * the object tree. The buffers are members that each call reuses.
 */
#include "engine/map/DrawList.h"

#include <algorithm>
#include <array>
#include <bit>
#include <utility>

#include "engine/base/Singles.h"
#include "engine/map/Camera.h"
#include "engine/map/Drawable.h"
#include "engine/map/WorldFrame.h"
#include "engine/objects/Object.h"

namespace engine {

DrawList& DrawList::Get() { return Singles::Now().Of<DrawList>(); }

void DrawList::Add(Drawable& drawable) {
    // `place` is both the index in `all` and the sign of membership: -1 means absent, so adding
    // twice changes nothing.
    if (drawable.place >= 0)
        return;
    drawable.place = static_cast<int>(all.size());
    all.push_back(&drawable);
}

void DrawList::Remove(Drawable& drawable) {
    if (drawable.place < 0)
        return;
    // The last entry fills the gap, which avoids shifting the others but changes their order. If
    // the drawable is itself the last one, these lines set its own place again, so the reset to -1
    // has to come at the end.
    all[drawable.place] = all.back();
    all.back()->place = drawable.place;
    all.pop_back();
    drawable.place = -1;
}

// The highest bits hold the sorting layer, then come the order and the depth, from far to near.
std::uint64_t DrawList::KeyOf(const Drawable& drawable, float depth) {
    // The order is clamped and shifted to 0 to 16777214, which fits the 24 bits between sorting
    // layer and depth. Order -1 becomes 8388606, just below order 0.
    constexpr int most = (1 << 23) - 1;
    const auto order = static_cast<std::uint64_t>(std::clamp(drawable.order, -most, most) + most);
    const auto bits = std::bit_cast<std::uint32_t>(depth + 0.0f);  // adding 0 turns a negative zero into a positive one
    // As plain integers, the bits of negative floats would sort backwards and above the positive
    // ones. Inverting the negative and setting the top bit of the others makes the number rise
    // with depth. The key takes its inverse, so depth 2 is drawn before depth 1.
    const std::uint32_t rising = bits >> 31 ? ~bits : bits | 0x80000000;
    return static_cast<std::uint64_t>(drawable.sorting.Place()) << 56 | order << 32 | ~rising;
}

bool DrawList::IsBefore(const Object& a, const Object& b) {
    const auto depth = [](const Object* object) {
        int steps = 0;
        while ((object = object->Parent()))
            ++steps;
        return steps;
    };
    const Object *first = &a, *second = &b;
    const int apart = depth(first) - depth(second);
    for (int i = 0; i < apart; ++i)
        first = first->Parent();
    for (int i = 0; i < -apart; ++i)
        second = second->Parent();
    // Once both are on the same level, meeting means that one is an ancestor of the other, and the
    // one that began higher comes first. An object is never before itself, as std::sort requires.
    if (first == second)
        return apart < 0;
    // Climbs until both are siblings. Two roots also end here, since both parents are null.
    while (first->Parent() != second->Parent()) {
        first = first->Parent();
        second = second->Parent();
    }
    return first->Order() < second->Order();
}

// Sorts the items by their keys with a radix sort, from the lowest byte. It takes a third of the time of comparing
// keys, because most bytes are the same in all of them.
void DrawList::SortByKey() {
    ranks.resize(seen.size());
    for (std::uint32_t i = 0; i < seen.size(); ++i)
        ranks[i] = {seen[i].key, i};
    // One pass can count all eight bytes, because the sorting moves the keys but doesn't change
    // them.
    std::array<std::array<std::uint32_t, 256>, 8> counts{};
    for (const Rank& rank : ranks)
        for (int byte = 0; byte < 8; ++byte)
            ++counts[byte][rank.key >> 8 * byte & 0xFF];
    for (int byte = 0; byte < 8 && !ranks.empty(); ++byte) {
        std::array<std::uint32_t, 256>& starts = counts[byte];
        if (starts[ranks.front().key >> 8 * byte & 0xFF] == ranks.size())
            continue;
        // Turns the counts into start positions: 2, 0, 3 become 0, 2, 2. Filling from the front
        // keeps the order of equal bytes, on which the passes for higher bytes rely.
        std::uint32_t sum = 0;
        for (std::uint32_t& start : starts)
            sum += std::exchange(start, sum);
        spareRanks.resize(ranks.size());
        for (const Rank& rank : ranks)
            spareRanks[starts[rank.key >> 8 * byte & 0xFF]++] = rank;
        std::swap(ranks, spareRanks);
    }
    spare.clear();
    for (const Rank& rank : ranks)
        spare.push_back(seen[rank.item]);
    std::swap(seen, spare);
}

void DrawList::SortByTree(std::vector<Item>::iterator first, std::vector<Item>::iterator end) {
    // The key holds the order of the four highest objects on the way to the item. That decides nearly always, and the
    // slower IsBefore is rarely needed.
    for (auto item = first; item != end; ++item) {
        // A ring that keeps the last four objects of the climb, the root among them; the loop
        // below reads it from the root downwards.
        const Object* way[4] = {};
        int depth = 0;
        for (const Object* at = item->drawable->Owner(); at; at = at->Parent())
            way[depth++ % 4] = at;
        // From here on, the key only compares items within this run. Seen has already found the
        // end of the run by the old keys.
        item->key = 0;
        for (int i = 0; i < 4; ++i) {
            const Object* step = i < depth ? way[(depth - 1 - i) % 4] : nullptr;
            item->key = item->key << 16 | (step ? std::min(step->Order(), 0xFFFFu) : 0);
        }
    }
    std::sort(first, end, [](const Item& a, const Item& b) {
        if (a.key != b.key)
            return a.key < b.key;
        const Object &one = *a.drawable->Owner(), &other = *b.drawable->Owner();
        if (&one != &other)
            return IsBefore(one, other);
        const std::vector<Component*>& components = one.Components();
        return std::find(components.begin(), components.end(), a.drawable) <
               std::find(components.begin(), components.end(), b.drawable);
    });
}

const std::vector<DrawList::Item>& DrawList::Seen(const Camera& camera) {
    const Box sight = camera.Sees();
    const bool allLayers = camera.only.empty() && camera.except.empty();
    const std::string* layer = nullptr;
    bool isLayerShown = true;
    seen.clear();
    for (const Drawable* drawable : all) {
        const Object& object = *drawable->Owner();
        // Compares addresses, not text, so that neighbours in the list with the same layer string
        // ask the camera only once.
        if (!allLayers && &object.Layer() != layer) {
            layer = &object.Layer();
            isLayerShown = camera.Shows(*layer);
        }
        if (object.IsEnding() || !isLayerShown || drawable->color.a <= 0)
            continue;
        const Box bounds = drawable->Reach();
        // In this form the test also rejects sizes that aren't numbers.
        if (!(bounds.size.x > 0 && bounds.size.y > 0))
            continue;
        const WorldFrame frame(object);
        if (sight.Touches(frame.Bounds(bounds)))
            seen.push_back({KeyOf(*drawable, frame.depth), drawable, frame.origin, frame.right, frame.up});
    }
    SortByKey();
    for (auto first = seen.begin(); first != seen.end();) {
        const auto end = std::find_if(first + 1, seen.end(), [&](const Item& item) { return item.key != first->key; });
        if (end - first > 1)
            SortByTree(first, end);
        first = end;
    }
    return seen;
}

}  // namespace engine
