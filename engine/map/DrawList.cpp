#include "engine/map/DrawList.h"

#include <algorithm>
#include <bit>

#include "engine/base/Singles.h"
#include "engine/map/Camera.h"
#include "engine/map/Drawable.h"
#include "engine/objects/Object.h"

namespace engine {

DrawList& DrawList::Get() { return Singles::Now().Of<DrawList>(); }

void DrawList::Add(Drawable& drawable) {
    if (drawable.place >= 0)
        return;
    drawable.place = static_cast<int>(all.size());
    all.push_back(&drawable);
}

void DrawList::Remove(Drawable& drawable) {
    if (drawable.place < 0)
        return;
    all[drawable.place] = all.back();
    all.back()->place = drawable.place;
    all.pop_back();
    drawable.place = -1;
}

// From the highest bit: sorting, order, then depth, far to near.
std::uint64_t DrawList::KeyOf(const Drawable& drawable, float depth) {
    constexpr int most = (1 << 23) - 1;
    const auto order = static_cast<std::uint64_t>(std::clamp(drawable.order, -most, most) + most);
    const auto bits = std::bit_cast<std::uint32_t>(depth + 0.0f);  // no negative zero
    const std::uint32_t rising = bits >> 31 ? ~bits : bits | 0x80000000;
    return static_cast<std::uint64_t>(drawable.SortingPlace()) << 56 | order << 32 | ~rising;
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
    if (first == second)
        return apart < 0;
    while (first->Parent() != second->Parent()) {
        first = first->Parent();
        second = second->Parent();
    }
    return first->Index() < second->Index();
}

const std::vector<DrawList::Item>& DrawList::Seen(const Camera& camera) {
    const Box sight = camera.Sees();
    const bool allLayers = camera.only.empty() && camera.except.empty();
    seen.clear();
    for (const Drawable* drawable : all) {
        const Object& object = *drawable->Owner();
        if (object.IsEnding() || (!allLayers && !camera.Shows(object.Layer())))
            continue;
        const Box bounds = drawable->Bounds();
        if (!(bounds.size.x > 0 && bounds.size.y > 0))
            continue;
        const Vec3 origin = object.Position();
        const Vec2 right = Vec2(object.ToWorld({1, 0, 0})) - Vec2(origin);
        const Vec2 up = Vec2(object.ToWorld({0, 1, 0})) - Vec2(origin);
        const Vec2 center = Vec2(origin) + right * bounds.Center().x + up * bounds.Center().y;
        const Vec2 half{(std::abs(right.x) * bounds.size.x + std::abs(up.x) * bounds.size.y) / 2,
                        (std::abs(right.y) * bounds.size.x + std::abs(up.y) * bounds.size.y) / 2};
        if (sight.Touches({center - half, half * 2}))
            seen.push_back({KeyOf(*drawable, origin.z), drawable, origin, right, up});
    }
    std::sort(seen.begin(), seen.end(), [](const Item& a, const Item& b) { return a.key < b.key; });
    for (auto first = seen.begin(); first != seen.end();) {
        const auto end = std::find_if(first + 1, seen.end(), [&](const Item& item) { return item.key != first->key; });
        if (end - first > 1)
            std::sort(first, end, [](const Item& a, const Item& b) {
                const Object &one = *a.drawable->Owner(), &other = *b.drawable->Owner();
                return &one == &other ? a.drawable < b.drawable : IsBefore(one, other);
            });
        first = end;
    }
    return seen;
}

}  // namespace engine
