/*
 * Replaces the left and right padding of the neighbouring layout group by two configured offsets
 * if the game is in landscape. This happens once, at creation; otherwise the layout's own padding
 * stays.
 */
#include "framework/clans/chat/messages/LandscapeLayoutChanger.h"

#include "engine/base/Archive.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/objects/Object.h"
#include "framework/screens/PeopleScreens.h"

namespace framework {

void LandscapeLayoutChanger::Describe(engine::Archive& archive) {
    archive("leftOffset", leftOffset)("rightOffset", rightOffset);
}

void LandscapeLayoutChanger::OnCreate() {
    if (!ClanFragment::InLandscapeOrientation())
        return;
    engine::LayoutGroup::Padding& padding = Owner()->Get<engine::LayoutGroup>()->padding;
    padding.left = leftOffset;
    padding.right = rightOffset;
}

}  // namespace framework
