#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Takes the place of the payment sheet that a phone's store shows: it names the product and its price, and the player
// can still cancel.
class PlaceholderCheckout : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
