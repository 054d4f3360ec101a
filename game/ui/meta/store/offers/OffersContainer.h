#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "game/goods/shop/RtsOffer.h"

namespace game {

// Opens each offer in the window for its type.
class OffersContainer : public engine::Component {
public:
    struct OfferScreenParam {
        void Describe(engine::Archive& archive);

        RtsOffer::Type Type = RtsOffer::Type::Unit;
        std::string Offer;  // the window's template, which has an OfferScreen
    };

    void Describe(engine::Archive& archive) override;

    bool CanShowOffer() const;  // true if no window is open, so that an offer may open by itself
    // Does nothing if the offer isn't running. An offer's time starts again when it is shown for the first time.
    void ShowOffer(const std::string& id) const;
    static bool WasShown(const std::string& id);

    // Null if the offer isn't running, or if the published game data no longer has what it sells.
    static const RtsOffer* Running(const std::string& id);

private:
    std::vector<OfferScreenParam> offersParam;
};

}  // namespace game
