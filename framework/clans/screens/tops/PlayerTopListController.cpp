#include "framework/clans/screens/tops/PlayerTopListController.h"

#include "engine/objects/Pick.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanTops.h"
#include "framework/clans/PlayerView.h"
#include "framework/core/IGameAdapter.h"
#include "framework/screens/FragmentsSystem.h"
#include "framework/uikit/Rows.h"

namespace framework {

void PlayerTopListController::OnStart() {
    rows->onPress.Connect(this,
                          [this](std::size_t at) { Screen().System->ShowPlayerInfo(cells[at].playerId, {}, {}); });
}

foundation::Operation<UserTopResponse> PlayerTopListController::LoadTop(int page) {
    ClanCore& core = ClanCore::Get();
    co_return co_await core.Tops->GetUsersTop(page, GetTimeKey(dateType),
                                              topType == TopType::Local ? core.Game().Country() : "");
}

std::size_t PlayerTopListController::OnTopLoadFinishedProcess(const UserTopResponse& answer, int page) {
    std::optional<std::size_t> own;
    for (const remote::UserTopInfo& player : answer.PlayersList) {
        if (!IsNew(player.PlayerId))
            continue;
        if (player.PlayerId == ClanCore::Get().PlayerId())
            own = cells.size();
        cells.push_back({player.PlayerId, static_cast<std::int64_t>(cells.size()) + 1, player.Score});
    }
    rows->Show<TopUserCellController>(cells);
    if (page == 1 || own)
        MarkOwn(answer.LocalUserInfo.Place, own);
    for (PlayerView* mark : Owner()->Child("Marks")->GetBelow<PlayerView>())
        mark->Show(ClanCore::Get().PlayerId());
    return answer.PlayersList.size();
}

void PlayerTopListController::HideCells() {
    cells.clear();
    rows->Show<TopUserCellController>(cells);
}

}  // namespace framework
