#include "framework/clans/ClanNews.h"

#include <utility>

#include "engine/core/Clock.h"
#include "framework/backend/network/Servers.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/Warehouse.h"
#include "framework/clans/events/EventsCore.h"
#include "framework/clans/perks/PerksStorage.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"

namespace framework {

using foundation::Operation;

// Players without a clan rarely have news, so their games ask less often, except while the clans' window is open.
static bool MayHaveNews(const ClanCore& core) {
    return !core.State.Initialized || core.State.IsUserInClan() ||
           QNGC::Feature<ScreensFeature>()->CoreScreensSystem().IsClansShowed();
}

void ClanNews::Look() {
    constexpr double pause = 3, longPause = 60;
    const double now = engine::Clock::Get().RealTime();
    if (asks || !core.Registered() || now < asked + (MayHaveNews(core) ? pause : longPause))
        return;
    asked = now;
    Ask();
}

// If the short request fails, as at older services, the whole state is loaded instead.
Operation<> ClanNews::Ask() {
    constexpr std::int64_t longPause = 300;  // seconds between two requests for the whole state, once it is known
    asks = true;
    const auto answer = co_await Servers::Get().Ask(remote::GetClanCounters{.playerId = core.PlayerId()});
    foundation::AsyncResult<> heard = answer;
    if (answer.Success()) {
        heard = co_await Hear(answer.Result());
    } else if (const std::int64_t now = TimeModule::ActualTime(); !core.State.Initialized || now >= nextValidation) {
        nextValidation = now + longPause;
        heard = co_await core.Validate();
    }
    asks = false;
    if (std::exchange(isSilent, !answer.Success()) && answer.Success())
        OnReturn.Raise();
    co_return heard;
}

// If the player's state can't be loaded, the next call tries again.
Operation<> ClanNews::Hear(remote::ClanCounters now) {
    const clans::IState& state = core.State;
    const ClanRole role = state.User() ? state.User()->Role : ClanRole::None;
    const bool isElsewhere = now.clanId != state.OwnClanId() || now.role != static_cast<int>(role);
    if (isElsewhere || !state.Initialized || now.clan != known.clan || now.battle != known.battle) {
        const auto validated = co_await core.Validate();
        if (!validated.Success())
            co_return validated;
    }
    bool isClanRead = now.chat == known.chat, isWorldRead = now.world == known.world;
    if (!isClanRead)
        OnClanChat.Raise(isClanRead);
    if (!isWorldRead)
        OnWorldChat.Raise(isWorldRead);
    if (!isClanRead || !isWorldRead)
        core.CheckUnread();
    if (now.cups != known.cups)
        OnCups.Raise();
    if (auto* perks = core.Modules.Get<PerksStorage>(); perks && state.Is(ClanRole::Member) && now.clan != known.clan)
        perks->TryToValidateWithServer(true);
    if (auto* events = core.Modules.Get<EventsCore>(); events && now.battlePoints != known.battlePoints)
        events->BattleEvent.SynchronizeBattle(true);
    if (auto* warehouse = core.Modules.Get<Warehouse>(); warehouse && now.donations > known.donations) {
        const auto taken = co_await warehouse->TryToValidateWithServer(true);
        if (taken.Success())
            now.donations = 0;  // taken now, so that the next gift counts as news
    }
    known = std::move(now);
    co_return {};
}

}  // namespace framework
