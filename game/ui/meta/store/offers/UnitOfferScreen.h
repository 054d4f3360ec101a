/*
 * Declares the offer window for one unit or building, which remembers the model it has shown until
 * the purchase.
 */
#pragma once

#include "game/ui/meta/store/offers/OfferScreen.h"

namespace game {
class ModelSpawnMapObject;
class UnitView;

class UnitOfferScreen : public OfferScreen {
public:
    void Describe(engine::Archive& archive) override;

protected:
    void Show(const RtsOfferReward& reward) override;
    void OnBuyOffer() override;

private:
    // Null until Show finds a model.
    const ModelSpawnMapObject* modelUnit = nullptr;
    engine::Ref<UnitView> unit;
};

}  // namespace game
