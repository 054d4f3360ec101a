#pragma once

#include "foundation/Block.h"
#include "game/data/StoreRecords.h"

namespace framework {
class Window;
}

namespace game {

class IStoreScreen {
public:
    enum class Page { Subscription, Units, Towers, Currency, Chests, Campaign };

    // Opens the store in front of all other screens. The currency page begins with the packs of this type.
    static framework::Window& OpenStore(Page page, CurrencyType type, foundation::Block<> onClosed = {});

    virtual ~IStoreScreen() = default;
    virtual void BeginWith(Page page, CurrencyType type) = 0;
};

}  // namespace game
