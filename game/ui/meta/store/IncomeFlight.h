#pragma once

#include "engine/objects/Component.h"

namespace game {
class Currency;
enum class CurrencyType;

// While its window is open, gold and crystals that the player receives fly from his finger to their counters.
class IncomeFlight : public engine::Component {
public:
    void OnStart() override;

private:
    void Watch(Currency& money, CurrencyType kind);
};

}  // namespace game
