#include "framework/clans/screens/JoinRequests.h"

#include <algorithm>
#include <utility>

#include "engine/objects/Object.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/screens/JoinRequestCell.h"
#include "framework/uikit/Rows.h"

namespace framework {

void JoinRequests::OnCreate() {
    if (const ClanCore* core = ClanCore::Find())
        core->State.OnClanChanged.Connect(this, &JoinRequests::Show);
}

void JoinRequests::Show() {
    const ClanCore* core = ClanCore::Find();
    const ClanPtr clan = core ? core->State.OwnClan() : nullptr;
    if (!clan)
        return;
    if (std::exchange(clanId, clan->Id) != clan->Id)
        users.clear();
    for (const ClanUserPtr& user : clan->Users()) {
        if (user->Role != ClanRole::None)
            continue;
        const auto known = std::ranges::find(users, user->Id, [](const ClanUserPtr& one) { return one->Id; });
        if (known == users.end())
            users.push_back(user);
        else
            *known = user;  // a new object if the player has asked to join again
    }
    Owner()->Get<Rows>()->Show<JoinRequestCell>(users);
}

}  // namespace framework
