#include "game/ui/meta/arena/LeaderListAlert.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "foundation/Logger.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "framework/core/QNGC.h"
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
    const auto icon = std::dynamic_pointer_cast<framework::PredefinedIcon>(framework::Icon::Build(leader.icon));
    const bool isPlayer = leader.id == LocalPlayerRts::Get().Id();
    playerPlace->text = std::to_string(leader.place);
    scoreText->text = std::to_string(leader.points);
    playerName->text = leader.nick;
    iconView->sprite = PrefabLinks::Get().ProfileIcons->GetIconByIndexOrDefault(icon ? icon->Id() : -1).smallIcon;
    selectedBackground->SetActive(isPlayer);
    selectedMark->SetActive(isPlayer);
}

void LeaderListAlert::Describe(engine::Archive& archive) { archive.Needs("List/View/Content", leaderListContent); }

void LeaderListAlert::OnStart() {
    leaderListContent->Show<PlayerInfoLeader>(std::vector<Leader>());
    Start(LoadData());
}

engine::Task<> LeaderListAlert::LoadData() {
    auto* arena = framework::QNGC::Feature<framework::PVPArenaFeature>();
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
    if (!players.Success() || !state.Result().Top)
        co_return;
    const auto most = static_cast<std::size_t>(P::Get().config->Data.MaxCountLeaderList);
    std::vector<Leader> leaders;
    for (const remote::PVPArenaTopLeague& top : *state.Result().Top)
        if (top.League == league)
            for (const remote::PVPArenaTopPlayer& best : top.Players) {
                const auto known = std::ranges::find(players.Result(), best.PlayerId, &remote::ServerPlayer::Id);
                if (known != players.Result().end() && leaders.size() < most)
                    leaders.push_back({best.Place, best.Points, known->Id, known->Nick, known->Icon});
            }
    leaderListContent->Show<PlayerInfoLeader>(std::move(leaders));
}

}  // namespace game
