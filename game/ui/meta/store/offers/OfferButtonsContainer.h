#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "game/goods/shop/RtsOffer.h"

namespace game {

// Shows a button for each running offer. The window of a new offer opens by itself, once.
class OfferButtonsContainer : public engine::Component {
public:
    struct OfferButtonParam {
        void Describe(engine::Archive& archive);

        RtsOffer::Type Type = RtsOffer::Type::Unit;
        std::string Icon;
    };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void CheckOffers();

private:
    engine::Task<> Introduce();

    std::vector<OfferButtonParam> offerButtonParams;
};

}  // namespace game
