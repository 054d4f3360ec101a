/*
 * Shows the two units of an offer and switches between both units and the details of one. Show
 * fills the views from the card rewards, while the buttons connected in OnStart all lead to
 * SetUnitInfoState.
 */
#include "game/ui/meta/store/offers/TwoUnitsScreen.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "game/data/MainGameData.h"
#include "game/ui/meta/store/UnitView.h"

namespace game {

void TwoUnitsScreen::Describe(engine::Archive& archive) {
    OfferScreen::Describe(archive);
    for (std::size_t i = 0; i < unitsInfoParams.size(); ++i) {
        UnitInfoParam& unit = unitsInfoParams[i];
        // The template counts from 1 and the array from 0, so index 0 binds "Unit1", "Info1" and
        // "Info1/Plate".
        const std::string number = std::to_string(i + 1);
        archive.Needs("Unit" + number, unit.view)
            .Needs("Unit" + number, unit.Column)
            .Needs("Info" + number, unit.InfoContainer);
        archive.Needs("Unit" + number + "/Help", unit.HelpButton).Needs("Info" + number + "/Plate", unit.BackButton);
    }
    archive.Needs("Header", headerContainer).Needs("Buy", buyButton);
}

void TwoUnitsScreen::OnStart() {
    for (std::size_t i = 0; i < unitsInfoParams.size(); ++i) {
        // The index is captured by value because the loop has ended by the time of a click.
        unitsInfoParams[i].HelpButton->onClick.Connect(this, [this, i] { SetUnitInfoState(i, true); });
        unitsInfoParams[i].BackButton->onClick.Connect(this, [this, i] { SetUnitInfoState(i, false); });
    }
    OfferScreen::OnStart();
}

void TwoUnitsScreen::Show(const RtsOfferReward& reward) {
    const auto units = RewardsOf(reward, Reward::Cards);
    // Cards beyond the second are not shown, and a card without a model leaves its view untouched.
    for (std::size_t i = 0; i < unitsInfoParams.size() && i < units.size(); ++i)
        if (const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(units[i].id))
            unitsInfoParams[i].view->Show(*model, units[i].count);
}

// The unit must be 0 or 1, so that 1 - unit is the other one: opening the details of unit 0 hides
// the column of unit 1.
void TwoUnitsScreen::SetUnitInfoState(std::size_t unit, bool isOpen) {
    unitsInfoParams[unit].InfoContainer->SetActive(isOpen);
    unitsInfoParams[unit].HelpButton->Owner()->SetActive(!isOpen);
    unitsInfoParams[1 - unit].Column->SetActive(!isOpen);
    headerContainer->SetActive(!isOpen);
    buyButton->SetActive(!isOpen);
}

}  // namespace game
