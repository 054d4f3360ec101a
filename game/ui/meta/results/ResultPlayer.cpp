/*
 * Fills one player's side of the arena results with his avatar, names, rating and deck. Show can
 * be called again to refresh the view, since it sets every element anew and leaves the cards to
 * UnitCard::ShowDeck.
 */
#include "game/ui/meta/results/ResultPlayer.h"

#include <string>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "framework/uikit/Rows.h"
#include "game/players/PlayerData.h"
#include "game/ui/meta/results/UnitCard.h"

namespace game {

void ResultPlayer::Describe(engine::Archive& archive) {
    archive.Needs("Face/Icon", avatar).Needs("Title", name).Needs("Clan", clan).Needs("Cards", cards);
    archive("winRatingColor", winRatingColor)("loseRatingColor", loseRatingColor);
    archive.Needs("Rating", ratingContainer).Needs("Rating/Amount", rating).Needs("Rating/Gain", gain);
}

void ResultPlayer::Show(const PlayerData* player, bool isRatingGame, int delta) {
    Owner()->SetActive(player);
    if (!player)
        return;
    avatar->sprite = player->GetAvatarSprite();
    name->text = player->ShownName();
    clan->text = player->ClanName;
    ratingContainer->SetActive(isRatingGame);
    rating->text = std::to_string(player->Rating());
    // A delta of 12 becomes "+12" in the winner's color, and -8 becomes "-8" in the loser's, with
    // the minus coming from to_string. Zero shows a translated text in the default color.
    gain->text =
        delta == 0 ? engine::TextTable::Get().Find("NO_CUPS_LOST") : (delta > 0 ? "+" : "") + std::to_string(delta);
    rating->color = gain->color = delta > 0 ? winRatingColor : delta < 0 ? loseRatingColor : engine::Color();
    UnitCard::ShowDeck(*cards, player->Deck);
}

}  // namespace game
