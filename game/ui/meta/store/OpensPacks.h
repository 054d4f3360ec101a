#pragma once

#include "engine/objects/Component.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

// Beside a button, such as a chip's plus: the shop's page with more of that money.
class OpensPacks : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    CurrencyType packs = CurrencyType::Gold;
};

}  // namespace game
