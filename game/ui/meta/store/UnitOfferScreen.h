/*
 * An offer screen whose content is one UnitView, filled from the offer's reward.
 */
#pragma once

#include "game/ui/meta/store/OfferScreen.h"

namespace game {
class UnitView;

class UnitOfferScreen : public OfferScreen {
public:
    void Describe(engine::Archive& archive) override;

protected:
    void Show(const RtsOfferReward& reward) override;

private:
    engine::Ref<UnitView> unit;
};

}  // namespace game
