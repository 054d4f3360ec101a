/*
 * Maps the fields of a look to named entries in an archive.
 */
#include "framework/alerts/YesNoAlertViewData.h"

#include "engine/base/Archive.h"
#include "engine/picture/Sprite.h"

namespace framework {

// The names belong to the stored data: a renamed entry no longer matches existing configurations.
void YesNoAlertViewData::Describe(engine::Archive& archive) {
    archive("alertType", alertType)("headerColor", headerColor)("textColor", textColor);
    archive("okButtonTextColor", okButtonTextColor)("cancelButtonTextColor", cancelButtonTextColor);
    archive("backgroundColor", backgroundColor)("buttonSprite", buttonSprite);
}

}  // namespace framework
