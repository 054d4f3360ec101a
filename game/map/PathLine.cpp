/*
 * Draws a path as a row of dots taken from a pool. DrawPath walks along the legs between the
 * corners and has Place rent, colour and turn each dot; ReturnAllPathPoints gives the dots back
 * and empties the list. The pool is made with the first dot, from the template `point`.
 */
#include "game/map/PathLine.h"

#include <cmath>

#include "engine/map/SpriteView.h"
#include "engine/objects/Pick.h"
#include "engine/objects/RentPool.h"
#include "game/common/Vector2Extension.h"

namespace game {

using engine::Vec3;

namespace {

constexpr float apart = 0.7f, shortLeg = 1;
// In degrees. At sharper turns, the last dot before the corner is left out, because the next one could cover it.
constexpr float clearTurn = 5;

}  // namespace

PathLine::PathLine() = default;
PathLine::~PathLine() = default;

void PathLine::Describe(engine::Archive& archive) { archive("point", point)("colorLineAttack", colorLineAttack); }

PathLine::Points PathLine::DrawPath(std::span<const Vec3> corners, Vec3 startPoint, bool isAttack) {
    Points line;
    float lastTurn = 0;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        // The first leg leads from startPoint to the first corner. If both are the same place, its
        // length is 0 and it gets no dot.
        const Vec3 start = i == 0 ? startPoint : corners[i - 1];
        const Vec3 way = corners[i] - start;
        const engine::Vec2 direction = engine::Direction(way);
        const float turn = AngleBetweenVector2(start, corners[i]) - 90, length = engine::Distance(start, corners[i]);
        // A leg of 1.5 has dots at 0, 0.7 and 1.4, so the next leg's first dot would be only 0.1
        // further. With two dots or more, the pool surely exists.
        if (line.size() >= 2 && std::abs(lastTurn - turn) > clearTurn) {
            pool->Return(line.back().Get());
            line.pop_back();
        }
        lastTurn = turn;
        // A short leg gets a single dot at its start, and none if it is the first.
        if (length <= shortLeg) {
            if (i > 0)
                Place(line, start, turn, isAttack);
            continue;
        }
        for (int step = 0; apart * static_cast<float>(step) < length; ++step)
            Place(line, start + Vec3(direction * (apart * static_cast<float>(step))), turn, isAttack);
    }
    return line;
}

void PathLine::Place(Points& line, Vec3 place, float turn, bool isAttack) {
    if (!point)
        return;
    if (!pool)
        pool = std::make_unique<engine::RentPool<engine::SpriteView>>(point.Get(), Owner());
    engine::SpriteView* next = pool->Rent();
    // Set for each dot, because a rented one may still have the colour of an earlier order.
    next->color = isAttack ? colorLineAttack : point->color;
    next->Owner()->SetPosition({place.x, place.y});
    next->Owner()->SetTurn(turn);
    line.emplace_back(next);
}

void PathLine::ReturnAllPathPoints(Points& allPoints) {
    // Dots that no longer exist are skipped. An empty list is fine even before the pool exists.
    for (const engine::Ref<engine::SpriteView>& one : allPoints)
        if (one)
            pool->Return(one.Get());
    allPoints.clear();
}

}  // namespace game
