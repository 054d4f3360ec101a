#include "game/ui/meta/houses/LibraryMenu.h"

#include <algorithm>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "framework/uikit/Rows.h"
#include "game/goods/PerksController.h"
#include "game/players/PerkProcessor.h"
#include "game/ui/meta/houses/PerkMenuItem.h"

namespace game {

void LibraryMenu::Describe(engine::Archive& archive) {
    archive.Needs("Perks/Content", perks).Needs("Points/Amount", ourPerksPointText);
}

void LibraryMenu::OnStart() {
    perks->Show<PerkMenuItem>(PerkProcessor::Get().PerkList());
    PerksController::Get().onUpdateView.Connect(this, &LibraryMenu::ShowPoints);
    ShowPoints();
}

void LibraryMenu::ShowPoints() { ourPerksPointText->text = PerksController::Get().FormatCurrency(); }

int LibraryMenu::News() const {
    return static_cast<int>(std::ranges::count_if(PerkProcessor::Get().PerkList(), [](const auto& perk) {
        return !perk->IsMaxUpgrade() && PerkMenuItem::UpgradePerk(perk).WhyNot().empty();
    }));
}

}  // namespace game
