/*
 * Carries size requests for one element and reports when they differ from those last seen.
 */
#include "engine/canvas/LayoutItem.h"

#include <utility>

#include "engine/base/Archive.h"

namespace engine {

void LayoutItem::Describe(Archive& archive) {
    archive("minWidth", minWidth)("minHeight", minHeight)("preferredWidth", preferredWidth)(
        "preferredHeight", preferredHeight)("flexibleWidth", flexibleWidth)("flexibleHeight", flexibleHeight)(
        "ignoreLayout", ignoreLayout);
}

// The first item to join stays.
void LayoutItem::Join(UiParts& parts) {
    if (!parts.item)
        parts.item = this;
}

// Remembers the new values while comparing. `seen` starts with zeros, not -1, so even an untouched
// item asks once.
bool LayoutItem::AsksForLayout() {
    const std::tuple<float, float, float, float, float, float, bool> now(
        minWidth, minHeight, preferredWidth, preferredHeight, flexibleWidth, flexibleHeight, ignoreLayout);
    return std::exchange(seen, now) != now;
}

}  // namespace engine
