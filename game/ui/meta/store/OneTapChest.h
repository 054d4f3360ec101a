#pragma once

#include "engine/base/Event.h"
#include "game/ui/meta/store/StoreChest.h"

namespace game {

// The royal chest, which is bought with real money and opens as soon as it is paid.
class OneTapChest : public StoreChest {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void ClickSelect() override;

private:
    std::int64_t idRealShopItem = -1;
    std::string iap;
    engine::Subscription priceNews;
};

}  // namespace game
