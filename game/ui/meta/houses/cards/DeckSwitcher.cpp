#include "game/ui/meta/houses/cards/DeckSwitcher.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"

namespace game {

void DeckSwitcher::Describe(engine::Archive& archive) {
    archive.Needs("Id", textId).Needs("Norm", bgNorm).Needs("SelectFull", bgSelectFull);
    archive.Needs("DeselectFull", bgDeselectFull).Needs("SelectEmpty", bgSelectEmpty);
}

void DeckSwitcher::Show(const Tab& tab) {
    textId->text = std::to_string(tab.deck + 1);
    textId->Owner()->SetActive(!tab.isEmpty);
    bgNorm->SetActive(tab.isEmpty && !tab.isSelected);
    bgSelectEmpty->SetActive(tab.isEmpty && tab.isSelected);
    bgSelectFull->SetActive(!tab.isEmpty && tab.isSelected);
    bgDeselectFull->SetActive(!tab.isEmpty && !tab.isSelected);
}

}  // namespace game
