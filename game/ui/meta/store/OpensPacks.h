#pragma once

#include "engine/objects/Component.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

// Beside a button, such as the plus beside a counter: opens the shop's page that sells this currency.
class OpensPacks : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    CurrencyType packs = CurrencyType::Gold;
};

}  // namespace game
