/*
 * Shows the first card of an offer that has a model, and after the purchase opens the window where
 * that model belongs. Show keeps the model in modelUnit for OnBuyOffer.
 */
#include "game/ui/meta/store/offers/UnitOfferScreen.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "framework/uikit/Window.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUnit.h"
#include "game/ui/meta/houses/cards/CaserneMenu.h"
#include "game/ui/meta/store/UnitView.h"

namespace game {

void UnitOfferScreen::Describe(engine::Archive& archive) {
    OfferScreen::Describe(archive);
    archive.Needs("Content", unit);
}

void UnitOfferScreen::Show(const RtsOfferReward& reward) {
    // Returns at the first known model. If no card has one, modelUnit is null and OnBuyOffer opens
    // nothing.
    for (const Reward& one : RewardsOf(reward, Reward::Cards))
        if ((modelUnit = MainGameData::Get().FindUnitOrBuildingModelById(one.id)))
            return unit->Show(*modelUnit, one.count);
}

void UnitOfferScreen::OnBuyOffer() {
    const auto* fighter = dynamic_cast<const InfoUnit*>(modelUnit);
    // An InfoUnit leads to the barracks with its squad chosen, any other model to the towers.
    if (fighter)
        framework::Window::Open<CaserneMenu>("houses/Barracks").squad = fighter->typeSelectedIcon;
    else if (modelUnit)
        framework::Window::Open("houses/Towers");
}

}  // namespace game
