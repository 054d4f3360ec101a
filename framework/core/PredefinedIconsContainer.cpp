/*
 * Names the icon fields for the archive and looks icons up by index.
 */
#include "framework/core/PredefinedIconsContainer.h"

#include "engine/base/Archive.h"

namespace framework {

void PredefinedIconsContainer::Describe(engine::Archive& archive) {
    archive("defaultIcon", defaultIcon)("icons", icons);
}

// With three icons, 0 to 2 give an icon, while -1 and 3 give defaultIcon.
const SpritePack& PredefinedIconsContainer::GetIconByIndexOrDefault(int index) const {
    return index >= 0 && index < Count() ? icons[index] : defaultIcon;
}

}  // namespace framework
