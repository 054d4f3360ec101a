#include "framework/clans/badges/BadgeAlertController.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"

namespace framework {

void BadgeAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Badge/Turn/Icon", badgeImage).Needs("Badge/Turn/Light", badgeLightImage);
    archive.Needs("Content/Ribbon/Title", titleText).Needs("Content/Text", descriptionText);
    archive.Needs("Content/Buttons/Confirm/Title", buttonText);
}

void BadgeAlertController::OnStart() {
    const BadgeAlert& shown = Shown();
    const auto words = [](const char* key) { return engine::TextTable::Get().Find(key); };
    if (shown.BadgeIcon)
        badgeImage->sprite = badgeLightImage->sprite = shown.BadgeIcon;
    descriptionText->text = shown.Description;
    titleText->text = words(shown.NewAward ? NewBadgeTitleKey : BadgeAboutTitleKey);
    buttonText->text = words(shown.NewAward ? NewBadgeButtonKey : OkButtonKey);
}

}  // namespace framework
