/*
 * Fills a panel about one player, which RoomScreen uses for both sides of a duel. Icon, name and
 * rating are required; clan, league and cards may be absent from a panel's layout, so UpdateInfo
 * checks each before it writes.
 */
#include "game/ui/meta/arena/PlayerInfo.h"

#include <string>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/uikit/Rows.h"
#include "game/data/MainGameData.h"
#include "game/players/PlayerData.h"
#include "game/ui/meta/results/UnitCard.h"

namespace game {

void PlayerInfo::Describe(engine::Archive& archive) {
    archive.Needs("Face/Icon", avatar).Needs("Title", nameText).Needs("Rating/Amount", ratingText);
    archive.Finds("Clan", clanText).Finds("League", league).Finds("Cards", cards);
}

void PlayerInfo::UpdateInfo(const PlayerData& playerData) {
    avatar->sprite = playerData.GetAvatarSprite();
    nameText->text = playerData.ShownName();
    ratingText->text = std::to_string(playerData.Rating());
    if (clanText)
        clanText->text = playerData.ClanName;
    if (league) {
        // Null if the configuration has no look for this league. The icon is then hidden, so that
        // an earlier player's league doesn't stay on screen.
        const auto* look = MainGameData::Get().arenaViewConfiguration->GetLeagueViewConfiguration(playerData.League);
        league->Owner()->SetActive(look);
        if (look)
            league->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(look->IconSprite);
    }
    if (cards)
        UnitCard::ShowDeck(*cards, playerData.Deck);
}

}  // namespace game
