#pragma once

#include "engine/objects/Component.h"

namespace game {
class Currency;

// While its window is open, gold and crystals that the player is given fly from his finger to their counters.
class IncomeFlight : public engine::Component {
public:
    void OnStart() override;

private:
    void Watch(Currency& money, const char* kind);
};

}  // namespace game
