#include "game/ui/meta/alerts/AlertToFight.h"

#include <numeric>

#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Rows.h"
#include "game/flow/MenuChests.h"
#include "game/ui/meta/chests/MainScreenChest.h"

namespace game {

void AlertToFight::Describe(engine::Archive& archive) {
    archive.Needs("Chests", chests).Needs("Buttons/Fight", fight).Needs("Buttons/Cancel", cancel);
}

void AlertToFight::OnStart() {
    std::vector<int> places(MenuChests::Places());
    std::iota(places.begin(), places.end(), 0);
    chests->Show<MainScreenChest>(std::move(places));
    fight->onClick.Connect(this, [this] { onConfirm.Raise(true); });
    cancel->onClick.Connect(this, [this] { onConfirm.Raise(false); });
}

}  // namespace game
