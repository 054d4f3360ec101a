#include "game/map/ground/BarredGround.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"
#include "engine/paths/NavZone.h"

namespace game {

using engine::Vec2;

namespace {

using Span = std::pair<float, float>;  // the lower and the upper end of a stripe

// Returns between which heights a line is inside the outline. The line rises to the right at 45 degrees from (x, 0).
// The outline has no dents.
Span Crossing(const std::vector<Vec2>& outline, float x) {
    Span span{1, 0};
    for (std::size_t i = 0, before = outline.size() - 1; i < outline.size(); before = i++) {
        const Vec2 a = outline[before], b = outline[i];
        const float past = a.x - a.y - x, next = b.x - b.y - x;
        if (past * next > 0 || past == next)
            continue;
        const float height = a.y + (b.y - a.y) * past / (past - next);
        span = span.first > span.second ? Span{height, height}
                                        : Span{std::min(span.first, height), std::max(span.second, height)};
    }
    return span;
}

void AddStripe(engine::Mesh& mesh, float x, float width, Span span) {
    const int first = static_cast<int>(mesh.corners.size());
    for (const float height : {span.first, span.second})
        for (const float side : {0.0f, width})
            mesh.corners.push_back({{x + side + height, height}, {}, {}});
    for (const int corner : {0, 1, 3, 0, 3, 2})
        mesh.triangles.push_back(first + corner);
}

}  // namespace

void BarredGround::Describe(engine::Archive& archive) {
    Drawable::Describe(archive);
    archive("size", size)("every", every)("width", width);
    if (archive.Reading() && !(every >= 0.1f))
        archive.Fail("expected \"every\" to be at least 0.1 units");
}

// Zones overlap, so each stripe runs through all of them in one piece.
const std::vector<engine::Mesh>& BarredGround::Stripes() const {
    const engine::Object* ground = Owner()->Parent();
    if (!stripes.empty() || !ground)
        return stripes;
    constexpr float seam = 0.3f;  // stripes run on across gaps up to this length, as between two sections of a river
    engine::Mesh& mesh = stripes.emplace_back();
    const std::vector<engine::NavZone*> zones = ground->GetBelow<engine::NavZone>();
    for (float x = -size.y; x < size.x; x += every) {
        std::vector<Span> spans;
        for (const engine::NavZone* zone : zones)
            if (const Span span = Crossing(zone->outline, x); zone->area.empty() && span.first < span.second)
                spans.push_back({std::max(span.first, 0.0f), std::min(span.second, size.y)});
        std::ranges::sort(spans);
        for (std::size_t i = 0; i < spans.size();) {
            Span whole = spans[i++];
            for (; i < spans.size() && spans[i].first <= whole.second + seam; ++i)
                whole.second = std::max(whole.second, spans[i].second);
            if (whole.first < whole.second)
                AddStripe(mesh, x, width, whole);
        }
    }
    return stripes;
}

}  // namespace game
