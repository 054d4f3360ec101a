/*
 * Accepts a drop only if it is a clan drop of the currency set in the template.
 */
#include "framework/clans/panels/drops/ClanDropItemReceiver.h"

#include "engine/base/Archive.h"

namespace framework {

void ClanDropItemReceiver::Describe(engine::Archive& archive) {
    DropItemReceiver::Describe(archive);
    archive("dropType", dropType);
}

bool ClanDropItemReceiver::TypeEquals(const DropItemData& dropItem) const {
    // The cast gives null for other kinds of drops, which are thus refused.
    const auto* item = dynamic_cast<const ClanDropItemData*>(&dropItem);
    return item && item->DropType == dropType;
}

}  // namespace framework
