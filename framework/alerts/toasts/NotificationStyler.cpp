#include "framework/alerts/toasts/NotificationStyler.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"

namespace framework {

void NotificationStyler::Describe(engine::Archive& archive) {
    archive.Needs("Icon", icon);
    archive("positiveIcon", positiveIcon)("warningIcon", warningIcon)("infoIcon", infoIcon);
}

void NotificationStyler::SetType(NotificationType type) {
    const auto& sprite = type == NotificationType::Positive  ? positiveIcon
                         : type == NotificationType::Warning ? warningIcon
                                                             : infoIcon;
    if (sprite)
        icon->sprite = sprite;
}

}  // namespace framework
