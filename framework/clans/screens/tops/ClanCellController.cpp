/*
 * Draws one clan of a ranking by passing the entry to the clan view on the same object and to that
 * view's mark, then switches the signs for the player's own clan and for a found clan.
 */
#include "framework/clans/screens/tops/ClanCellController.h"

#include "engine/objects/Pick.h"
#include "framework/clans/panels/widgets/ClanBlockMarkController.h"
#include "framework/clans/panels/widgets/ClanBlockView.h"

namespace framework {

void ClanCellController::Describe(engine::Archive& archive) {
    archive.Needs("Selected", selected).Needs("World", world);
}

void ClanCellController::Show(const Entry& entry) {
    auto& view = *Owner()->Get<ClanBlockViewController>();
    view.SetData(entry.clan, entry.place, entry.score);
    view.ClanBlockMarkController()->SetData(entry.isUserClan, entry.canJoin, false);
    selected->SetActive(entry.isUserClan);
    world->SetActive(entry.isFound);
}

}  // namespace framework
