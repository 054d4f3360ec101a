/*
 * Fills one row of the language list and switches it between its normal and its selected look.
 * LanguagesFragment fills the rows and later reads the code and the rectangle of the tapped one.
 */
#include "framework/settings/LanguageFlagController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"

namespace framework {

void LanguageFlagController::Describe(engine::Archive& archive) {
    archive.Needs("Select", selectRect).Needs("Flag", flagImage).Needs("Title", nameText);
    archive.Needs("Mark", selectMarkObject).Needs("Default", defaultBgContainer);
    archive.Needs("Selection", selectBgContainer);
}

void LanguageFlagController::Show(const FlagData& data) {
    code = data.Code;
    flagImage->sprite = data.Sprite;
    nameText->text = data.Name;
    selectMarkObject->SetActive(data.IsCurrent);
    // New data also ends an earlier selection, because the selected look hides the name that was
    // just set.
    SetDefaultState();
}

void LanguageFlagController::SetSelectionState(bool on) {
    defaultBgContainer->SetActive(!on);
    selectBgContainer->SetActive(on);
    nameText->Owner()->SetActive(!on);
}

}  // namespace framework
