/*
 * Scatters copies of randomly picked templates in an oval around its object, refusing places too
 * close to earlier ones. The dice start from seed, so adding, removing or reordering a roll
 * changes the grove that a given seed produces.
 */
#include "game/map/ground/Grove.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"

namespace game {

using engine::Vec2;

void Grove::Describe(engine::Archive& archive) {
    archive("plants", plants)("radius", radius)("count", count)("apart", apart)("seed", seed);
}

void Grove::OnCreate() {
    if (plants.empty())
        return;
    constexpr int tries = 12;  // for each, then it has no room
    engine::Random dice(static_cast<std::uint32_t>(seed));
    std::vector<Vec2> planted;
    // A refused place uses up a try, so a crowded oval ends with fewer plants instead of looping
    // on: with a count of 10, after 120 tries.
    for (int i = 0; i < count * tries && static_cast<int>(planted.size()) < count; ++i) {
        const Vec2 place = dice.InCircle() * radius;
        if (std::ranges::any_of(planted, [&](Vec2 other) { return engine::Distance(place, other) < apart; }))
            continue;
        planted.push_back(place);
        const engine::Ref<engine::Object>& plant = plants[dice.Range(0, static_cast<int>(plants.size()))];
        engine::Object* tree = engine::Instantiate(plant.Get(), Owner());
        const float size = dice.Range(0.85f, 1.15f);
        // A negative width mirrors the plant.
        tree->SetLocalScale({dice.Unit() < 0.5f ? size : -size, size});
        tree->SetLocalPosition(place);
    }
}

}  // namespace game
