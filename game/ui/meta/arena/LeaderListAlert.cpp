/*
 * Shows the best players of the player's own league. LeaderListAlert loads the arena state, picks
 * that league out of its top lists and passes the entries as Leader values to the rows, each a
 * PlayerInfoLeader. A row looks up the name and icon in the profile cache by player id.
 */
#include "game/ui/meta/arena/LeaderListAlert.h"

#include <string>
#include <vector>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "foundation/Logger.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "framework/uikit/Rows.h"
#include "framework/views/Icon.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/PrefabLinks.h"
#include "game/players/LocalPlayerRts.h"

namespace game {

void PlayerInfoLeader::Describe(engine::Archive& archive) {
    archive.Needs("Rank", playerPlace).Needs("Cups/Amount", scoreText).Needs("Title", playerName);
    archive.Needs("Face/Icon", iconView).Needs("Selected", selectedBackground).Needs("Mark", selectedMark);
}

void PlayerInfoLeader::Show(const Leader& leader) {
    const framework::IPlayerProfile& profile = framework::PlayerProfileCache::Get().GetCachedPlayer(leader.id);
    // Null if the profile's icon is of another kind. The index -1 then asks for the default icon.
    const auto icon = std::dynamic_pointer_cast<const framework::PredefinedIcon>(profile.Icon());
    const bool isPlayer = leader.id == LocalPlayerRts::Get().Id();
    playerPlace->text = std::to_string(leader.place);
    scoreText->text = std::to_string(leader.points);
    playerName->text = framework::PlayerProfileCache::Get().NickOf(leader.id);
    iconView->sprite = PrefabLinks::Get().ProfileIcons->GetIconByIndexOrDefault(icon ? icon->Id() : -1).smallIcon;
    // Set for both outcomes, so a row that is filled again loses an old highlight.
    selectedBackground->SetActive(isPlayer);
    selectedMark->SetActive(isPlayer);
}

void LeaderListAlert::Describe(engine::Archive& archive) { archive.Needs("List/View/Content", leaderListContent); }

void LeaderListAlert::OnStart() {
    // Starts with no rows. The list stays that way if LoadData ends early.
    leaderListContent->Show<PlayerInfoLeader>(std::vector<Leader>());
    Start(LoadData());
}

engine::Task<> LeaderListAlert::LoadData() {
    auto* arena = P::Get().Arena();
    if (!arena)
        co_return;
    const auto state = co_await arena->SynchronizeState();
    if (!state.Success()) {
        foundation::Logger::Error("LeaderListAlert",
                                  "fail sync arena state, code: " + std::to_string(state.ErrorCodeOrDefault()) +
                                      ", message: " + state.ErrorMessage());
        co_return;
    }
    const int league = state.Result().PlayerLeague;
    const auto players = co_await arena->GetPlayersForLeague(league);
    // Of the second request just the success matters here. The entries come from the state loaded
    // before, whose top lists may be absent.
    if (!players.Success() || !state.Result().Top)
        co_return;
    const auto most = static_cast<std::size_t>(P::Get().config->Data.MaxCountLeaderList);
    std::vector<Leader> leaders;
    // Keeps the order in which the entries arrive and doesn't sort. With a limit of 3 and 5
    // players, the first 3 are taken.
    for (const remote::PVPArenaTopLeague& top : *state.Result().Top)
        if (top.League == league)
            for (const remote::PVPArenaTopPlayer& best : top.Players)
                if (leaders.size() < most)
                    leaders.push_back({best.Place, best.Points, best.PlayerId});
    leaderListContent->Show<PlayerInfoLeader>(std::move(leaders));
}

}  // namespace game
