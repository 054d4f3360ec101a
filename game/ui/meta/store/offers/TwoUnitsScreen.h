#pragma once

#include <array>

#include "game/ui/meta/store/offers/OfferScreen.h"

namespace game {
class UnitView;

// An offer of two units, side by side. The details of one unit cover the other one.
class TwoUnitsScreen : public OfferScreen {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

protected:
    void Show(const RtsOfferReward& reward) override;

private:
    struct UnitInfoParam {
        engine::Ref<UnitView> view;
        engine::Ref<engine::Object> Column, InfoContainer;
        engine::Ref<engine::Button> HelpButton, BackButton;
    };

    void SetUnitInfoState(std::size_t unit, bool isOpen);

    std::array<UnitInfoParam, 2> unitsInfoParams;
    engine::Ref<engine::Object> headerContainer, buyButton;
};

}  // namespace game
