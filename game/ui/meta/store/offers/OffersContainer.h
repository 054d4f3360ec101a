#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "game/goods/shop/RtsOffer.h"

namespace game {

// Shows each offer in the window for its kind.
class OffersContainer : public engine::Component {
public:
    struct OfferScreenParam {
        void Describe(engine::Archive& archive);

        RtsOffer::Type Type = RtsOffer::Type::Unit;
        std::string Offer;  // the window's template, with an OfferScreen
    };

    void Describe(engine::Archive& archive) override;

    bool CanShowOffer() const;                    // by itself: the player has no window open
    void ShowOffer(const std::string& id) const;  // nothing when it does not run

    // None when it does not, or when today's published numbers lack what it sells.
    static const RtsOffer* Running(const std::string& id);

private:
    std::vector<OfferScreenParam> offersParam;
};

}  // namespace game
