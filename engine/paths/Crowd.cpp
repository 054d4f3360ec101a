#include "engine/paths/Crowd.h"

#include <algorithm>
#include <bit>
#include <cmath>

#include "engine/paths/Ground.h"

namespace engine {

namespace {

constexpr float pushRate = 18;            // shares of an overlap made good in a second
constexpr float returnRate = 3;           // shares of the way back in a second
constexpr float near = 0.001f;            // nobody sees so small a step
constexpr float longestStep = 1.0f / 30;  // a longer one would throw neighbours past each other

// Ways out for those who stand on the same spot.
constexpr Vec2 corners[] = {{1, 0},  {-0.6f, 0.8f}, {-0.6f, -0.8f}, {0.8f, 0.6f},
                            {0, -1}, {0, 1},        {0.8f, -0.6f},  {-1, 0}};

// Cells that touch never share a chain: nobody would be met twice.
std::uint32_t Key(int x, int y) { return static_cast<std::uint32_t>(x + 89 * y); }

}  // namespace

// Twice as wide as two bodies, so that the neighbours of one lie in four cells at most.
int Crowd::CellOf(float at) const {
    const float share = at / (2 * reach);
    const int cut = static_cast<int>(share);
    return cut - (share < static_cast<float>(cut));  // as std::floor, which costs a call
}

void Crowd::Sort() {
    float widest = 0.5f;
    for (const Body& body : bodies)
        widest = std::max(widest, body.radius);
    reach = 2 * widest;
    first.assign(std::bit_ceil(std::max<std::size_t>(64, bodies.size() * 2)), -1);
    mask = static_cast<std::uint32_t>(first.size() - 1);
    seen.resize(bodies.size());
    for (std::size_t i = 0; i < bodies.size(); ++i) {
        const Vec2 place = bodies[i].at + bodies[i].aside;
        int& head = first[Key(CellOf(place.x), CellOf(place.y)) & mask];
        seen[i] = {place, bodies[i].radius, head};
        head = static_cast<int>(i);
    }
}

Vec2 Crowd::Push(int self) const {
    const Body& body = bodies[self];
    const Vec2 place = seen[self].place;
    const bool walks = !(body.heading == Vec2{});
    const Vec2 rightHand{body.heading.y, -body.heading.x};
    const int right = CellOf(place.x + reach);
    const int top = CellOf(place.y + reach);
    Vec2 push;
    float pushes = 0;
    for (int y = CellOf(place.y - reach); y <= top; ++y)
        for (int x = CellOf(place.x - reach); x <= right; ++x)
            for (int other = first[Key(x, y) & mask]; other >= 0; other = seen[other].next) {
                const Vec2 apart = place - seen[other].place;
                const float room = body.radius + seen[other].radius;
                const float square = apart.x * apart.x + apart.y * apart.y;
                if (square >= room * room || other == self || bodies[other].ground != body.ground)
                    continue;
                const float distance = std::sqrt(square);
                Vec2 way = distance > 0.01f ? apart / distance : corners[self % 8];
                const Vec2 theirs = bodies[other].heading;
                if (walks && body.heading.x * theirs.x + body.heading.y * theirs.y < 0.5f) {
                    // It passes those who go elsewhere on the side where it already is, or else on the right.
                    const float side = way.x * rightHand.x + way.y * rightHand.y;
                    way = side < -0.1f ? -rightHand : rightHand;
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
        const float far = aside.x * aside.x + aside.y * aside.y;
        const float farthest = 2 * body.radius;
        if (far > farthest * farthest)
            aside *= farthest / std::sqrt(far);
        body.aside = far < near * near ? Vec2{} : OnGround(body, body.aside, aside);
    }
}

}  // namespace engine
