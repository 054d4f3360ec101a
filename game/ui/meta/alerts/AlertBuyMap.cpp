/*
 * Compares the player's cups with what the highest league demands, and shows that league's name
 * and icon. Everything is filled in once, in OnStart. Both buttons close the window; the one for
 * buying then opens the store's campaign page.
 */
#include "game/ui/meta/alerts/AlertBuyMap.h"

#include <string>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Window.h"
#include "game/arena/ArenaConfig.h"
#include "game/common/IconLoader.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/players/PlayerData.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

using framework::Window;

void AlertBuyMap::Describe(engine::Archive& archive) {
    archive.Needs("Content/Text", headerText)
        .Needs("League", league)
        .Needs("Cups/Amount", cups)
        .Needs("Buttons/Buy", buy)
        .Needs("Buttons/Ok", ok);
}

void AlertBuyMap::OnStart() {
    const engine::TextTable& texts = engine::TextTable::Get();
    // The number of leagues also serves as the number of the highest one: with 10 leagues, the key
    // of its name ends in 10.
    const int highest = P::Get().arenaConfig->LeagueCount();
    const std::string name = texts.Find("PVP_ARENA_LEAGUE_NAME_" + std::to_string(highest));
    headerText->text = texts.Find("ALERT_MAP_OPEN_HEAD", {name});
    // Reads like 1200/4000: the player's rating, then the points of the highest league.
    cups->text = std::to_string(PlayerData::GetMyPlayerData()->Rating()) + "/" +
                 std::to_string(P::Get().arenaConfig->GetLeague(highest)->Points);
    // Without a configured look the template's icon stays.
    if (const auto* look = MainGameData::Get().arenaViewConfiguration->GetLeagueViewConfiguration(highest))
        IconLoader::Get()->LoadIcon(look->IconSprite, league);
    ok->onClick.Connect(this, [this] { Window::Of(*this)->Close(); });
    buy->onClick.Connect(this, [this] {
        Window::Of(*this)->Close();
        StoreMenu::OpenStore(StoreMenu::Page::Campaign, CurrencyType::Gold);
    });
}

}  // namespace game
