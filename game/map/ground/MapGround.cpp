/*
 * Reads a map's ground, bars its hills and water to walkers and paints it as a list of meshes.
 * OnCreate adds the nav zones and stores the coarse curves that Room measures against, so Room
 * knows no roads or rivers before it has run. Pieces paints everything at the first Build or
 * DrawOn and keeps the result. One Random goes through Scatter, PaintWater and PaintRoads in turn,
 * so the order of these calls decides both what covers what and where the details fall.
 */
#include "game/map/ground/MapGround.h"

#include <algorithm>
#include <limits>

#include "engine/base/Lines.h"
#include "engine/base/Random.h"
#include "engine/objects/Object.h"
#include "engine/paths/NavZone.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Sprite.h"
#include "foundation/ColorUtils.h"

namespace game {

using engine::Color;
using engine::Vec2;
using foundation::ColorUtils::WithAlpha;

namespace {

constexpr Color ink{0x2B / 255.0f, 0x1F / 255.0f, 0x3D / 255.0f, 1};

float DistanceToWay(Vec2 place, const std::vector<Vec2>& way, bool isClosed = false) {
    float nearest = std::numeric_limits<float>::max();
    // A closed way starts at 0, which adds the line from the last point back to the first. An open
    // way with fewer than two points leaves the largest float, so it never counts as near.
    for (std::size_t i = isClosed ? 0 : 1; i < way.size(); ++i)
        nearest = std::min(nearest, engine::DistanceToLine(place, way[i > 0 ? i - 1 : way.size() - 1], way[i]));
    return nearest;
}

// Counts the edges that a ray from place to the right crosses; an odd number means inside. The
// heights are compared first, and that test fails for level edges, so the division never has a
// zero below it.
bool IsInside(Vec2 place, const std::vector<Vec2>& outline) {
    bool inside = false;
    for (std::size_t i = 0, before = outline.size() - 1; i < outline.size(); before = i++) {
        const Vec2 a = outline[i], b = outline[before];
        if ((a.y > place.y) != (b.y > place.y) && place.x < (b.x - a.x) * (place.y - a.y) / (b.y - a.y) + a.x)
            inside = !inside;
    }
    return inside;
}

}  // namespace

void MapGround::Line::Describe(engine::Archive& archive) {
    archive("points", points)("width", width)("bridges", bridges);
}
void MapGround::Yard::Describe(engine::Archive& archive) { archive("at", at)("radius", radius); }
void MapGround::Litter::Describe(engine::Archive& archive) {
    archive("sprites", sprites)("every", every)("scale", scale)("strength", strength);
    // Scatter uses this as its step, so a tiny value would flood the map with pictures. Zero and
    // negative values pass because Scatter skips them.
    if (archive.Reading() && every > 0 && every < 0.5f)
        archive.Fail("expected \"every\" to be 0, or at least 0.5 units");
}

void MapGround::Describe(engine::Archive& archive) {
    Drawable::Describe(archive);
    archive("size", size)("seed", seed)("litter", litter)("hills", hills)("ponds", ponds)("rivers", rivers)(
        "roads", roads)("yards", yards);
    archive("grass", grass)("hill", hill)("rim", rim)("earth", earth)("earthShade", earthShade)("sand", sand)(
        "sandShade", sandShade)("shore", shore)("water", water)("waterLight", waterLight)("waterShade", waterShade);
    constexpr float widest = 1'000;  // plants and litter cover the whole map, so a larger map would load too slowly
    // Negating the whole test also refuses NaN, for which each comparison is false.
    if (archive.Reading() && !(size.x <= widest && size.y <= widest))
        archive.Fail("a map has at most 1000 units each way");
}

void MapGround::OnCreate() {
    constexpr std::size_t step = 6;  // every sixth point of a curve is exact enough for Room()
    for (const auto* lines : {&roads, &rivers})
        for (const Line& line : *lines) {
            const std::vector<Vec2> curve = GroundBrush::Curve(line.points);
            // Bridges are left out: Room treats them like the rest of the river, so nothing is
            // planted on them through it.
            Line& way = ways.emplace_back(Line{{}, line.width, {}});
            // A curve of 20 points keeps 0, 6, 12 and 18, so the stored way can end a few points
            // early.
            for (std::size_t i = 0; i < curve.size(); i += step)
                way.points.push_back(curve[i]);
        }
    for (const auto* outlines : {&hills, &ponds})
        for (const std::vector<Vec2>& outline : *outlines)
            Bar(outline);
    for (const Line& river : rivers)
        BarRiver(river);
}

// Lays straight boxes along the river, each over at most four steps of the curve, and leaves gaps
// around the bridges. Short sections let the boxes follow the bends.
void MapGround::BarRiver(const Line& river) {
    constexpr std::size_t pointsInSection = 4;
    constexpr float halfWay = 1.4f;  // half the width of a bridge: enough for units to pass a tower on it
    const std::vector<Vec2> way = GroundBrush::Curve(river.points);
    const auto isWater = [&](std::size_t i) {
        // An index past the end counts as no water, which also closes the last section.
        return i < way.size() && std::ranges::none_of(river.bridges, [&](Vec2 bridge) {
                   return engine::Distance(way[i], bridge) < halfWay;
               });
    };
    for (std::size_t from = 0; from + 1 < way.size();) {
        std::size_t to = from;
        // Both ends of a step must be water, so a section stops at the last point before a
        // bridge's gap.
        while (to - from < pointsInSection && isWater(to) && isWater(to + 1))
            ++to;
        if (to > from) {
            const Vec2 along = engine::Direction(way[to] - way[from]);
            const Vec2 side = Vec2{-along.y, along.x} * (river.width / 2);
            Bar({way[from] - side, way[to] - side, way[to] + side, way[from] + side});
        }
        // The next section starts where this one ended. Where no section was made, to equals from,
        // and the step of one keeps the loop moving across the bridge.
        from = std::max(to, from + 1);
    }
}

void MapGround::Bar(const std::vector<Vec2>& outline) { Owner()->Add<engine::NavZone>()->outline = outline; }

float MapGround::Room(Vec2 place) const {
    float room = std::numeric_limits<float>::max();
    // Taking off half the width turns the distance from the middle line into one from the edge: 3
    // units from the middle of a road 2 wide leaves 2.
    for (const Line& way : ways)
        room = std::min(room, DistanceToWay(place, way.points) - way.width / 2);
    for (const auto* outlines : {&hills, &ponds})
        for (const std::vector<Vec2>& outline : *outlines)
            room = std::min(room, IsInside(place, outline) ? 0 : DistanceToWay(place, outline, true));
    // A yard counts as a circle with radius.x. With the default radius of 2.4 by 1, places above
    // and below it therefore get less room than the painted oval would leave.
    for (const Yard& yard : yards)
        room = std::min(room, engine::Distance(place, yard.at) - yard.radius.x);
    return room;
}

void MapGround::Build(std::vector<engine::Mesh>& out) const {
    for (const GroundPiece& piece : Pieces())
        out.push_back(piece.mesh);
}

void MapGround::DrawOn(engine::Painter& painter, const engine::Placement& placement) const {
    engine::Placement tinted = placement;
    tinted.tint = placement.tint * color;
    const engine::Box seen = painter.Sees(placement);
    for (const GroundPiece& piece : Pieces())
        if (piece.area.Touches(seen))
            painter.Draw(piece.mesh, material.get(), tinted);
}

const std::vector<GroundPiece>& MapGround::Pieces() const {
    // The plain grass is added on every painting, so a list with content means that the work is
    // done.
    if (!pieces.empty())
        return pieces;
    engine::Random dice(static_cast<std::uint32_t>(seed));
    GroundBrush brush(pieces);
    engine::Mesh plain;
    plain.AddQuad(Bounds(), {}, grass);
    pieces.push_back({Bounds(), std::move(plain)});
    for (const Litter& one : litter)
        Scatter(one, dice);
    PaintHills(brush);
    PaintWater(brush, dice);
    PaintRoads(brush, dice);
    return pieces;
}

void MapGround::Scatter(const Litter& one, engine::Random& dice) const {
    if (one.sprites.empty() || one.every <= 0)
        return;
    // Each cell of the grid gets one picture at a random place inside it. On a map of 100 by 50
    // with a step of 3, that makes 34 by 17, or 578 pictures.
    for (float y = 0; y < size.y; y += one.every)
        for (float x = 0; x < size.x; x += one.every) {
            const engine::Sprite& sprite = *one.sprites[dice.Range(0, static_cast<int>(one.sprites.size()))];
            const Vec2 at = Vec2{x, y} + Vec2{dice.Unit(), dice.Unit()} * one.every;
            const float scale = dice.Range(one.scale.x, one.scale.y) / sprite.pixelsPerUnit;
            // Shifts the box so that the sprite's pivot, given as a share of its size, lies on the
            // chosen place.
            const engine::Box area{at - sprite.size * sprite.pivot * scale, sprite.size * scale};
            engine::Mesh mesh{sprite.texture, {}, {}};
            mesh.AddQuad(area, sprite.Uv(), WithAlpha({}, one.strength));
            pieces.push_back({area, std::move(mesh)});
        }
}

// Each layer is painted for all hills before the next one, so that hills flow into each other.
void MapGround::PaintHills(GroundBrush& brush) const {
    constexpr float lip = 0.32f, line = 0.05f;
    std::vector<std::vector<Vec2>> outlines;
    for (const std::vector<Vec2>& outline : hills)
        outlines.push_back(GroundBrush::Curve(outline, true));
    const auto fill = [&](Color color, float lower, float grow) {
        for (const std::vector<Vec2>& outline : outlines)
            brush.Area(GroundBrush::Moved(outline, {0, -lower}), color, grow);
    };
    // From the bottom up: shadow, ink outline, dark earth, light earth, rim and top. Lower layers
    // are moved further down, so they stay visible as a slope below the hill's lower edge.
    fill(WithAlpha(ink, 0.16f), lip + 0.11f, 0);
    fill(ink, lip, line);
    fill(earthShade, lip, 0);
    fill(earth, lip * 0.45f, 0);
    fill(rim, 0, line / 2);
    // The rim reaches half a line outwards and the top stays half a line inside, which leaves a
    // rim 0.05 wide.
    fill(hill, 0, -line / 2);
}

void MapGround::PaintWater(GroundBrush& brush, engine::Random& dice) const {
    constexpr float bank = 0.16f, depth = 0.13f;
    const auto wave = [&](Vec2 at) {
        const float length = dice.Range(0.25f, 0.5f);
        brush.Line({at, at + Vec2{length, 0}}, 0.06f, waterLight);
        brush.Line({at + Vec2{0.2f, -0.18f}, at + Vec2{0.2f + length / 2, -0.18f}}, 0.06f, waterLight);
    };
    std::vector<std::vector<Vec2>> ways, outlines;
    for (const Line& river : rivers)
        ways.push_back(GroundBrush::Curve(river.points));
    for (const std::vector<Vec2>& pond : ponds)
        outlines.push_back(GroundBrush::Curve(pond, true));

    const auto fill = [&](Color color, float grow, float lower) {
        // A line grows on both sides, hence twice grow: a river 2 wide gets a shore 2.32 wide.
        for (std::size_t i = 0; i < ways.size(); ++i)
            brush.Line(GroundBrush::Moved(ways[i], {0, -lower}), rivers[i].width + 2 * grow, color);
        for (const std::vector<Vec2>& outline : outlines)
            brush.Area(GroundBrush::Moved(outline, {0, -lower}), color, grow);
    };
    fill(shore, bank, 0);
    fill(waterShade, 0, 0);
    // Narrower by half the depth on each side and lowered by as much, so a level river shows 0.13
    // of shade along its upper bank and none along its lower one.
    fill(water, -depth / 2, depth / 2);
    for (std::size_t i = 0; i < ways.size(); ++i)
        for (std::size_t k = 2; k + 2 < ways[i].size(); k += 4)
            wave(ways[i][k] + Vec2{dice.Range(-0.3f, 0.1f) * rivers[i].width, 0});
    for (const std::vector<Vec2>& outline : outlines) {
        Vec2 middle;
        for (const Vec2 point : outline)
            middle += point * (1 / static_cast<float>(outline.size()));
        // Shares well below 1 put the waves between the middle and the shore. The shift to the
        // left makes up for strokes that run to the right.
        for (std::size_t k = 0; k < outline.size(); k += 6)
            wave(middle + (outline[k] - middle) * dice.Range(0.2f, 0.65f) - Vec2{0.2f, 0});
    }
}

// Paints all rims first and then all sand, so that roads and yards flow into each other.
void MapGround::PaintRoads(GroundBrush& brush, engine::Random& dice) const {
    std::vector<std::vector<Vec2>> ways;
    for (const Line& road : roads)
        ways.push_back(GroundBrush::Curve(road.points));
    const auto fill = [&](Color color, float grow, float lower) {
        for (std::size_t i = 0; i < ways.size(); ++i)
            brush.Line(GroundBrush::Moved(ways[i], {0, -lower}), roads[i].width + 2 * grow, color);
        for (const Yard& yard : yards)
            brush.Area(GroundBrush::Oval(yard.at - Vec2{0, lower}, yard.radius + Vec2{grow, grow * 0.8f}), color);
    };
    fill(rim, 0.12f, 0);
    fill(sandShade, 0, 0);
    // The same trick as for the water: sandShade stays visible along the upper edge of a level
    // road.
    fill(sand, -0.05f, 0.05f);
    for (std::size_t i = 0; i < ways.size(); ++i)
        for (std::size_t k = 2; k < ways[i].size(); k += 3) {  // pebbles
            // A pebble's centre is at most about 0.42 of the width from the curve, so it stays on
            // the road. The braces fix the order of the two rolls.
            const Vec2 beside = Vec2{dice.Range(-0.3f, 0.3f), dice.Range(-0.3f, 0.3f)} * roads[i].width;
            const float radius = dice.Range(0.03f, 0.08f);
            brush.Area(GroundBrush::Oval(ways[i][k] + beside, {radius, radius * 0.65f}), sandShade);
        }
}

}  // namespace game
