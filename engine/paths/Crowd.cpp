#include "engine/paths/Crowd.h"

#include <algorithm>
#include <bit>
#include <cmath>

#include "engine/paths/Ground.h"

namespace engine {

namespace {

constexpr float pushRate = 18;            // shares of an overlap made good in a second
constexpr float returnRate = 3;           // shares of the way back in a second
constexpr float longestStep = 1.0f / 30;  // a longer one would throw neighbours past each other

// Ways out for those who stand on the same spot.
constexpr Vec2 corners[] = {{1, 0},  {-0.6f, 0.8f}, {-0.6f, -0.8f}, {0.8f, 0.6f},
                            {0, -1}, {0, 1},        {0.8f, -0.6f},  {-1, 0}};

int CellOf(float at, float cell) { return static_cast<int>(std::floor(at / cell)); }
std::uint32_t Key(int x, int y) {
    return static_cast<std::uint32_t>(x) * 73856093u ^ static_cast<std::uint32_t>(y) * 19349663u;
}

}  // namespace

void Crowd::Sort() {
    float widest = 0.5f;
    for (const Body& body : bodies)
        widest = std::max(widest, body.radius);
    cell = 2 * widest;
    first.assign(std::bit_ceil(std::max<std::size_t>(64, bodies.size() * 2)), -1);
    mask = static_cast<std::uint32_t>(first.size() - 1);
    next.resize(bodies.size());
    stand.resize(bodies.size());
    for (std::size_t i = 0; i < bodies.size(); ++i) {
        stand[i] = bodies[i].at + bodies[i].aside;
        int& head = first[Key(CellOf(stand[i].x, cell), CellOf(stand[i].y, cell)) & mask];
        next[i] = head;
        head = static_cast<int>(i);
    }
}

Vec2 Crowd::Push(int self) const {
    const Body& body = bodies[self];
    const Vec2 place = stand[self];
    const bool walks = !(body.heading == Vec2{});
    const Vec2 right{body.heading.y, -body.heading.x};
    const int cellX = CellOf(place.x, cell);
    const int cellY = CellOf(place.y, cell);
    Vec2 push;
    float pushes = 0;
    for (int y = cellY - 1; y <= cellY + 1; ++y)
        for (int x = cellX - 1; x <= cellX + 1; ++x)
            for (int other = first[Key(x, y) & mask]; other >= 0; other = next[other]) {
                const Vec2 apart = place - stand[other];
                const float room = body.radius + bodies[other].radius;
                const float square = apart.x * apart.x + apart.y * apart.y;
                if (square >= room * room || other == self || bodies[other].ground != body.ground)
                    continue;
                const float distance = std::sqrt(square);
                Vec2 way = distance > 0.01f ? apart / distance : corners[self % 8];
                const Vec2 theirs = bodies[other].heading;
                if (walks && body.heading.x * theirs.x + body.heading.y * theirs.y < 0.5f) {
                    // It passes those who go elsewhere on the side where it already is, or else on the right.
                    const float side = way.x * right.x + way.y * right.y;
                    way = side < -0.1f ? -right : right;
                }
                const float share = body.yielding / (body.yielding + bodies[other].yielding);
                push += way * ((room - distance) * share);
                pushes += 1;
            }
    return pushes > 2 ? push * (2 / pushes) : push;
}

// Slides along edges and walls instead of crossing them.
Vec2 Crowd::OnGround(const Body& body, Vec2 before, Vec2 wanted) {
    for (const Vec2 aside : {wanted, Vec2{wanted.x, before.y}, Vec2{before.x, wanted.y}, before})
        if (body.ground->IsFree(body.at + aside))
            return aside;
    return before * 0.7f;  // the way itself leads closer to the wall
}

void Crowd::StepAside(float seconds) {
    Sort();
    const float step = std::min(seconds, longestStep);
    for (std::size_t i = 0; i < bodies.size(); ++i) {
        Body& body = bodies[i];
        if (body.yielding <= 0)
            continue;
        Vec2 aside = body.aside + Push(static_cast<int>(i)) * (pushRate * step);
        if (!(body.heading == Vec2{}))
            aside -= aside * (returnRate * step);
        const float farthest = 2 * body.radius;
        if (const float far = Length(aside); far > farthest)
            aside *= farthest / far;
        body.aside = aside == Vec2{} ? aside : OnGround(body, body.aside, aside);
    }
}

}  // namespace engine
