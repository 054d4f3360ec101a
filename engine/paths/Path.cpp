/*
 * Passes a walker's fields to an archive, and measures a path by summing the gaps between
 * neighboring corners.
 */
#include "engine/paths/Path.h"

#include "engine/base/Archive.h"

namespace engine {

void Walker::Describe(Archive& archive) { archive("kind", kind)("areas", areas); }

float Path::Length() const {
    float length = 0;
    // Starting at 1 gives 0 for a path with no corner or just one.
    for (std::size_t i = 1; i < corners.size(); ++i)
        length += Distance3(corners[i - 1], corners[i]);
    return length;
}

}  // namespace engine
