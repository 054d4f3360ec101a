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
    void OnBuyOffer() override;  // opens the screen where the new unit waits

private:
    const ModelSpawnMapObject* modelUnit = nullptr;
    engine::Ref<UnitView> unit;
};

}  // namespace game
