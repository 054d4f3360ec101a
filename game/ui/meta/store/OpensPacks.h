#pragma once

#include "engine/objects/Component.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

// Put it beside a Button, such as the plus sign at a counter: a press opens the shop's page that sells this currency.
class OpensPacks : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    CurrencyType packs = CurrencyType::Gold;
};

}  // namespace game
