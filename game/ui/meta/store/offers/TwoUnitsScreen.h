#pragma once

#include <array>

#include "game/ui/meta/store/offers/OfferScreen.h"

namespace game {
class UnitView;

// Two units side by side. What is said about one lies over the other, so that it stays in sight.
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
