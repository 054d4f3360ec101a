/*
 * Draws one age tab from the Tab handed to Show, which sets the title, its colour and the state
 * objects afresh on each call.
 */
#include "game/ui/meta/houses/AgeButton.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "game/common/P.h"

namespace game {

void AgeButton::Describe(engine::Archive& archive) {
    archive("selectColorText", selectColorText)("defColorText", defColorText)("lockColorText", lockColorText);
    archive.Needs("Title", textName).Needs("Norm", normState).Needs("Select", selectState);
    archive.Needs("Locked", lockState);
}

void AgeButton::Show(const Tab& tab) {
    // Ages count from 0 but read from 1, so age 0 is shown as I.
    textName->text = engine::TextTable::Get().Find("AGE_TAB", {P::Get().ToRoman(tab.age + 1)});
    // A lock outranks the selection here.
    textName->color = tab.isLocked ? lockColorText : tab.isSelected ? selectColorText : defColorText;
    lockState->SetActive(tab.isLocked);
    normState->SetActive(!tab.isSelected && !tab.isLocked);
    selectState->SetActive(tab.isSelected);
}

}  // namespace game
