/*
 * Lists a clan's members and helps the player find his own row. SetUsers filters and sorts the
 * members, shows them and works out own, the index that the marks follow and ScrollToCurrentUser
 * aims at. Rows and users share one order, so a pressed row leads straight to its member.
 */
#include "framework/clans/screens/info/UsersListController.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/UiRect.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/PlayerView.h"
#include "framework/clans/screens/UserCellController.h"
#include "framework/uikit/OwnRowMarks.h"
#include "framework/uikit/Rows.h"

namespace framework {

void UsersListController::Describe(engine::Archive& archive) { archive.Needs("Content", rows).Needs("Marks", marks); }

void UsersListController::OnCreate() {
    // Passes on a copy of the pointer, so it outlives a handler that replaces users through
    // SetUsers.
    rows->onPress.Connect(this, [this](std::size_t at) { OnUserSelected.Raise(ClanUserPtr(users[at])); });
    for (engine::Button* mark : marks->Owner()->GetBelow<engine::Button>())
        mark->onClick.Connect(this, &UsersListController::ScrollToCurrentUser);
}

void UsersListController::SetUsers(std::vector<ClanUserPtr> next) {
    users = std::move(next);
    std::erase_if(users, [](const ClanUserPtr& user) { return user->Role == ClanRole::None; });
    std::ranges::sort(users, [](const ClanUserPtr& a, const ClanUserPtr& b) {
        return a->Role != b->Role ? a->Role > b->Role : a->Score > b->Score;
    });
    rows->Show<UserCellController>(users);
    const std::string player = ClanCore::Get().PlayerId();
    const auto found = std::ranges::find(users, player, [](const ClanUserPtr& user) { return user->Id; });
    // Must come after sorting, as it is a position in the sorted list.
    own = found == users.end() ? -1 : static_cast<int>(found - users.begin());
    marks->Follow(*rows, own);
    for (PlayerView* mark : marks->Owner()->GetBelow<PlayerView>())
        mark->Show(player);
}

void UsersListController::ScrollToCurrentUser() {
    auto& view = engine::Above<engine::ScrollView>(*rows);
    if (own < 0 || !view.reach)
        return;
    const float whole = view.reach->size.y, window = view.viewport->Size().y;
    // Centres the row. With 20 rows, a height of 2000, a window of 500 and own at 10, above is
    // 1050 - 250 = 800. Of the 1500 that can be scrolled this is 0.53, so the view is set to 0.47,
    // as 1 is the top. Rows near an end are clamped.
    const float above = whole * (static_cast<float>(own) + 0.5f) / static_cast<float>(users.size()) - window / 2;
    if (whole > window)
        view.SetNormalized({0, 1 - std::clamp(above / (whole - window), 0.0f, 1.0f)});
}

void UsersListController::LostFocus() {
    for (UserCellController* row : rows->Owner()->GetBelow<UserCellController>())
        row->HidePlayerMark();
}

}  // namespace framework
