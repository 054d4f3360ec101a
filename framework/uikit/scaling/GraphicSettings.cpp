/*
 * Describes the picture settings for archives and finds an entry by its key.
 */
#include "framework/uikit/scaling/GraphicSettings.h"

#include <algorithm>

#include "engine/base/Archive.h"

namespace framework {

void GraphicSettings::Entry::Describe(engine::Archive& archive) {
    archive("key", key)("searchPath", searchPath)("addressableGroup", addressableGroup);
    archive("addressTemplate", addressTemplate)("groupName", groupName)("startAddress", startAddress);
}

void GraphicSettings::Describe(engine::Archive& archive) { archive("showSprites", showSprites)("entries", entries); }

const GraphicSettings::Entry* GraphicSettings::GetEntry(std::string_view key) const {
    // The first of several equal keys wins. An unknown key gives null, which lets
    // AddressableAtlasCache keep its own template.
    const auto found = std::ranges::find(entries, key, &Entry::key);
    return found == entries.end() ? nullptr : &*found;
}

}  // namespace framework
