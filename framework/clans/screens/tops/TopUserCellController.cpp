#include "framework/clans/screens/tops/TopUserCellController.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/PlayerView.h"
#include "framework/uikit/Slides.h"

namespace framework {

void TopUserCellController::Describe(engine::Archive& archive) {
    archive.Needs("Rank", placeText).Needs("Cups/Amount", scoreText);
    archive.Needs("Mark", playerMark).Needs("Selected", selectHighlight);
}

void TopUserCellController::Show(const Entry& entry) {
    Owner()->Get<PlayerView>()->Show(entry.playerId);
    placeText->text = std::to_string(entry.place);
    scoreText->text = std::to_string(static_cast<std::int64_t>(entry.score));
    const bool isPlayer = entry.playerId == ClanCore::Get().PlayerId();
    playerMark->SetShown(isPlayer, !isPlayer);
    selectHighlight->SetActive(isPlayer);
}

}  // namespace framework
