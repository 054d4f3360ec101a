#include "framework/clans/badges/ClanBadgeAlertController.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"

namespace framework {

void ClanBadgeAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Badge/Turn/Icon", badgeImage).Needs("Content/Text", descriptionText);
    archive.Needs("Content/Ribbon/Title", titleText);
}

void ClanBadgeAlertController::OnStart() {
    if (!alert)
        return;
    badgeImage->sprite = Shown().BadgeIcon;
    descriptionText->text = Shown().Description;
    if (!Shown().IsNewBadge)
        titleText->text = engine::TextTable::Get().Find("CLANS_BADGES_ABOUT_TITLE", {}, engine::LetterCase::Upper);
}

}  // namespace framework
