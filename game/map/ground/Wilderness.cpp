/*
 * Plants trees, bushes and lilies as children of the object that also holds the MapGround.
 * OnCreate seeds the dice from that ground and runs the Grow methods in turn; they share planted,
 * so later plants must fit in between earlier ones. MapGround's OnCreate has to run first, since
 * Room knows roads and rivers only after it. The methods also share the dice, so a change to one
 * moves what the following ones plant.
 */
#include "game/map/ground/Wilderness.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/map/ground/MapGround.h"

namespace game {

using engine::Vec2;

namespace {

constexpr float betweenTrees = 1.2f, besideRoads = 1;

Vec2 MiddleOf(const std::vector<Vec2>& outline) {
    Vec2 middle;
    for (const Vec2 point : outline)
        middle += point / static_cast<float>(outline.size());
    return middle;
}

}  // namespace

void Wilderness::Describe(engine::Archive& archive) { archive("trees", trees)("bushes", bushes)("lilies", lilies); }

void Wilderness::OnCreate() {
    ground = Owner()->Get<MapGround>();
    const auto grows = [](const Plants& kinds) {  // a plant with a Wilderness of its own would grow without end
        return !kinds.empty() && std::ranges::all_of(kinds, [](const engine::Ref<engine::Object>& plant) {
            // An empty reference fails here as well, so Plant can rely on having templates to
            // copy.
            return plant && plant->GetBelow<Wilderness>().empty();
        });
    };
    if (!ground || !grows(trees) || !grows(bushes) || !grows(lilies))
        throw engine::Error("a Wilderness needs a MapGround beside it, and trees, bushes and lilies");
    dice = engine::Random(static_cast<std::uint32_t>(ground->Seed()));
    GrowEdges();
    GrowHills();
    GrowGroves();
    GrowBushes();
    GrowLilies();
}

void Wilderness::GrowEdges() {
    constexpr float inside = 1.3f, every = 7.5f;
    const Vec2 size = ground->Bounds().size;
    for (const float y : {size.y - inside, inside})
        for (float x = dice.Unit() * every; x < size.x; x += every)
            GrowWood({x, y}, {dice.Range(2.4f, 4.4f), 1.6f});
}

void Wilderness::GrowHills() {
    constexpr float top = 0.75f, apart = 1.8f;
    for (const std::vector<Vec2>& outline : ground->Hills()) {
        const Vec2 middle = MiddleOf(outline);
        for (const Vec2 corner : outline)
            for (int i = 0; i < 2; ++i)
                if (const Vec2 place = middle + (corner - middle) * (top * dice.Unit()); IsFree(place, apart))
                    Plant(trees, place);
    }
}

void Wilderness::GrowGroves() {
    constexpr float every = 11;
    const Vec2 size = ground->Bounds().size;
    // Starting half a step up and rolling from -0.5 to 0.5 puts each centre in its own cell: the
    // first row falls between 0 and 11.
    for (float y = every / 2; y < size.y; y += every)
        for (float x = 0; x < size.x; x += every)
            GrowWood(Vec2{x, y} + Vec2{dice.Unit(), dice.Unit() - 0.5f} * every,
                     {dice.Range(1.4f, 2.6f), dice.Range(0.8f, 1.3f)});
}

void Wilderness::GrowWood(Vec2 center, Vec2 radius) {
    // This is the number of tries, not of trees: a radius of 2.6 gives 8, and places without room
    // are dropped.
    const int count = static_cast<int>(radius.x * 3.2f);
    for (int i = 0; i < count; ++i)
        if (const Vec2 place = center + dice.InCircle() * radius;
            ground->Room(place) > besideRoads && IsFree(place, betweenTrees))
            Plant(trees, place);
}

void Wilderness::GrowBushes() {
    constexpr float every = 6, apart = 1.5f;
    const Vec2 size = ground->Bounds().size;
    // One try per cell, so at most one bush in each 6 by 6 units.
    for (float y = 0; y < size.y; y += every)
        for (float x = 0; x < size.x; x += every)
            if (const Vec2 place = Vec2{x, y} + Vec2{dice.Unit(), dice.Unit()} * every;
                ground->Room(place) > besideRoads && IsFree(place, apart))
                Plant(bushes, place);
}

void Wilderness::GrowLilies() {
    // water: how far from a pond's middle the lilies grow at most; 1 is the shore.
    constexpr float water = 0.7f, apart = 0.6f;
    for (const std::vector<Vec2>& outline : ground->Ponds()) {
        const Vec2 middle = MiddleOf(outline);
        // Every second corner gets one try, so an outline of 5 points has at most 3 lilies. Room
        // would refuse them all, as it does on hills.
        for (std::size_t i = 0; i < outline.size(); i += 2)
            if (const Vec2 place = middle + (outline[i] - middle) * (water * dice.Unit()); IsFree(place, apart))
                Plant(lilies, place);
    }
}

bool Wilderness::IsFree(Vec2 place, float apart) const {
    // Refusing places outside the map lets the Grow methods roll beyond its edges without checks
    // of their own.
    return ground->Bounds().Contains(place) &&
           std::ranges::none_of(planted, [&](Vec2 other) { return engine::Distance(place, other) < apart; });
}

void Wilderness::Plant(const Plants& kinds, Vec2 place) {
    // Stored in the owner's coordinates, the same ones that SetLocalPosition takes below and that
    // IsFree compares.
    planted.push_back(place);
    engine::Object* plant = engine::Instantiate(kinds[dice.Range(0, static_cast<int>(kinds.size()))].Get(), Owner());
    const float size = dice.Range(0.85f, 1.15f);
    // A negative width mirrors about half of the plants, so copies of one template look less
    // alike.
    plant->SetLocalScale({dice.Unit() < 0.5f ? size : -size, size});
    plant->SetLocalPosition(place);
}

}  // namespace game
