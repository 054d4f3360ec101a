#pragma once

#include "foundation/Block.h"
#include "game/data/StoreRecords.h"

namespace framework {
class Window;
}

namespace game {

// The store's screen, for those who send the player there.
class IStoreScreen {
public:
    enum class Page { Subscription, Units, Towers, Currency, Chests, Campaign };

    // In front of everything. On the page for money it begins with the packs of that kind.
    static framework::Window& OpenStore(Page page, CurrencyType type, foundation::Block<> onClosed = {});

    virtual ~IStoreScreen() = default;
    virtual void BeginWith(Page page, CurrencyType type) = 0;  // before it is seen
};

}  // namespace game
