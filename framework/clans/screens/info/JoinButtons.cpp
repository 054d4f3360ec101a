/*
 * Fills the two buttons of which a clan's page shows one: the button for joining and the one that
 * names a hindrance. Both only change their looks when called.
 */
#include "framework/clans/screens/info/JoinButtons.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/clans/ClanCore.h"

namespace framework {

void JoinButtonController::Describe(engine::Archive& archive) {
    archive.Needs("Icon", buttonIcon).Needs("Title", title).Needs("Text", subtitle);
    archive("button", button)("publicClanIcon", publicClanIcon)("privateClanIcon", privateClanIcon);
}

void JoinButtonController::SetDataFromClan(const Clan& clan) {
    const engine::TextTable& texts = engine::TextTable::Get();
    // Both conditions must hold: a public clan that has sent the player away gets the same texts
    // and icon as a private one.
    const bool isOpen = clan.IsPublic && !ClanCore::Get().State.WasSentAwayFrom(clan.Id);
    title->text = texts.Find(isOpen ? "CLANS_JOIN" : "CLANS_APPLY");
    subtitle->text = texts.Find(isOpen ? "CLANS_TO_CLAN" : "CLANS_APPLY_REQUEST");
    buttonIcon->sprite = isOpen ? publicClanIcon : privateClanIcon;
}

void EngagedButtonController::Describe(engine::Archive& archive) {
    archive.Needs("Score", scoreContainer).Needs("People", userAmountContainer).Needs("Score/Amount", scoreText);
}

// Both methods set both containers, so the button can go from one reason to the other without
// showing two at once.
void EngagedButtonController::SetBlockedByUserAmount() {
    scoreContainer->SetActive(false);
    userAmountContainer->SetActive(true);
}

void EngagedButtonController::SetBlockedByScore(double score) {
    scoreContainer->SetActive(true);
    scoreText->text = std::to_string(static_cast<std::int64_t>(score));
    userAmountContainer->SetActive(false);
}

}  // namespace framework
