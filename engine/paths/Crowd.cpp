#include "engine/paths/Crowd.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numeric>
#include <ranges>

#include "engine/paths/Ground.h"

namespace engine {

namespace {

constexpr float pushRate = 18;            // shares of an overlap made good in a second
constexpr float returnRate = 3;           // shares of the way back in a second
constexpr float near = 0.001f;            // nobody sees so small a step
constexpr int mostCells = 128;            // on a side
constexpr float longestStep = 1.0f / 30;  // a longer one would throw neighbours past each other

// Ways out for those who stand on the same spot.
constexpr Vec2 corners[] = {{1, 0},  {-0.6f, 0.8f}, {-0.6f, -0.8f}, {0.8f, 0.6f},
                            {0, -1}, {0, 1},        {0.8f, -0.6f},  {-1, 0}};

}  // namespace

void Crowd::Sort() {
    seen.clear();
    reach = 0;
    corner = {INFINITY, INFINITY};
    Vec2 end{-INFINITY, -INFINITY};
    for (int i = 0; i < std::ssize(bodies); ++i) {
        const Body& body = bodies[i];
        if (!body.ground)
            continue;
        const Vec2 place = body.at + body.aside;
        corner = {std::min(corner.x, place.x), std::min(corner.y, place.y)};
        end = {std::max(end.x, place.x), std::max(end.y, place.y)};
        reach = std::max(reach, 2 * body.radius);
        seen.push_back({place, body.radius, i});
    }
    if (seen.empty())
        return;
    corner -= Vec2{reach, reach};  // nobody looks farther than that
    const Vec2 size = end + Vec2{reach, reach} - corner;
    cell = std::max({reach, size.x / mostCells, size.y / mostCells, 0.1f});
    columns = static_cast<int>(size.x / cell) + 1;

    const auto cellOf = [this](const Seen& one) { return Row(one.place.y) * columns + Column(one.place.x); };
    first.assign(static_cast<std::size_t>(columns) * (static_cast<int>(size.y / cell) + 1) + 1, 0);
    for (const Seen& one : seen)
        ++first[cellOf(one)];
    std::partial_sum(first.begin(), first.end(), first.begin());
    unsorted.swap(seen);
    seen.resize(unsorted.size());
    for (const Seen& one : std::views::reverse(unsorted))
        seen[--first[cellOf(one)]] = one;
}

Vec2 Crowd::Push(const Seen& self) const {
    const Body& body = bodies[self.body];
    const Vec2 place = self.place;
    const bool walks = !(body.heading == Vec2{});
    const Vec2 rightHand{body.heading.y, -body.heading.x};
    const int left = Column(place.x - reach), right = Column(place.x + reach);
    const int top = Row(place.y + reach);
    Vec2 push;
    float pushes = 0;
    for (int row = Row(place.y - reach); row <= top; ++row) {
        const int* const cells = &first[static_cast<std::size_t>(row) * columns];
        for (int i = cells[left]; i < cells[right + 1]; ++i) {
            const Vec2 apart = place - seen[i].place;
            const float room = self.radius + seen[i].radius;
            const float square = apart.x * apart.x + apart.y * apart.y;
            if (square >= room * room || &seen[i] == &self)
                continue;
            const Body& other = bodies[seen[i].body];
            if (other.ground != body.ground)
                continue;
            const float distance = std::sqrt(square);
            Vec2 way = distance > 0.01f ? apart / distance : corners[self.body % 8];
            const Vec2 theirs = other.heading;
            if (walks && body.heading.x * theirs.x + body.heading.y * theirs.y < 0.5f) {
                // It passes those who go elsewhere on the side where it already is, or else on the right.
                const float side = way.x * rightHand.x + way.y * rightHand.y;
                way = side < -0.1f ? -rightHand : rightHand;
            }
            const float share = body.yielding / (body.yielding + other.yielding);
            push += way * ((room - distance) * share);
            pushes += 1;
        }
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
    for (const Seen& self : seen) {
        Body& body = bodies[self.body];
        if (body.yielding <= 0)
            continue;
        const Vec2 push = Push(self);
        if (push == Vec2{} && body.aside == Vec2{})
            continue;
        Vec2 aside = body.aside + push * (pushRate * step);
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
