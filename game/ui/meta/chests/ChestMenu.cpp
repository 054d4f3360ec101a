#include "game/ui/meta/chests/ChestMenu.h"

#include <numeric>

#include "engine/objects/Pick.h"
#include "framework/uikit/Rows.h"
#include "game/goods/chests/MenuChests.h"
#include "game/ui/meta/chests/MainScreenChest.h"

namespace game {

void ChestMenu::Describe(engine::Archive& archive) { archive.Needs("Row/Content", contentChests); }

void ChestMenu::OnStart() {
    MenuChests::AddKept();  // adds chests that had no place: new game data may have added places
    std::vector<int> places(MenuChests::Places());
    std::iota(places.begin(), places.end(), 0);
    contentChests->Show<MainScreenChest>(std::move(places));
}

}  // namespace game
