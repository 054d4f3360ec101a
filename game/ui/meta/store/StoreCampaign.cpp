/*
 * Adds to the common product a text that says how to get the campaign for free. The text names the
 * highest league, and it is visible until Campaign reports that it is open.
 */
#include "game/ui/meta/store/StoreCampaign.h"

#include <string>

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "game/arena/ArenaConfig.h"
#include "game/common/P.h"
#include "game/progress/Campaign.h"

namespace game {

void StoreCampaign::Describe(engine::Archive& archive) {
    StoreProduct::Describe(archive);
    archive.Needs("Free", freeText);
}

void StoreCampaign::OnStart() {
    StoreProduct::OnStart();
    const engine::TextTable& texts = engine::TextTable::Get();
    // The number of leagues serves as the number of the last one: with 10 leagues the key is
    // PVP_ARENA_LEAGUE_NAME_10.
    const std::string highest = std::to_string(P::Get().arenaConfig->LeagueCount());
    freeText->text = texts.Find("STORE_CAMPAIGN_FREE", {texts.Find("PVP_ARENA_LEAGUE_NAME_" + highest)});
}

void StoreCampaign::ShowState() {
    StoreProduct::ShowState();
    freeText->Owner()->SetActive(!IsBought());
}

bool StoreCampaign::IsBought() const { return Campaign::IsOpen(); }

}  // namespace game
