#pragma once

#include "engine/objects/Component.h"

namespace framework {
class Rows;
}

namespace game {

// A button for each offer that runs. The window of a new one opens by itself, once.
class OfferButtonsContainer : public engine::Component {
public:
    void OnStart() override;

    void CheckOffers();

private:
    engine::Task<> Introduce();
};

}  // namespace game
