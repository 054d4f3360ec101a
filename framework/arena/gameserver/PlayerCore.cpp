/*
 * Registers the player with the game's server and changes his profile there, through the game's
 * adapter. The adapter reports by callbacks, which Await turns into results that a coroutine can
 * wait for. RegisterPlayer must succeed, or SynchronizeRegistration report a registration, before
 * UpdatePlayerRequest accepts anything. Free and paid changes both end in UpdatePlayer, which
 * tells the listeners.
 */
#include "framework/arena/gameserver/PlayerCore.h"

#include <utility>

#include "engine/core/Answer.h"
#include "engine/data/JsonText.h"
#include "engine/translations/TextTable.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/Pay.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"
#include "framework/views/Icon.h"

namespace framework {

using foundation::AsyncResult;
using foundation::Operation;

namespace {

IGameAdapter* Game() { return QNGC::Feature<CoreDefaultsFeature>()->GameAdapter(); }

std::string TextOf(const std::shared_ptr<const Icon>& icon) {
    return engine::WriteJson((icon ? *icon : *Icon::CreateDefaultIcon()).ToJson());
}

// Ends with an empty result when the call reports success, or with the code and text of its
// failure. The call must use one of its two callbacks, or the waiting coroutine doesn't go on.
template <class Call>
engine::Task<AsyncResult<>> Await(Call call) {
    return engine::Answer<AsyncResult<>>([call](engine::Done<AsyncResult<>> done) {
        call(foundation::Block<>([done] { done({}); }),
             foundation::FailBlock([done](std::int64_t code, std::string why) {
                 // A failure that comes with code 0 becomes -1, so that it can't be taken for a
                 // success.
                 done({code == 0 ? -1 : code, std::move(why)});
             }));
    });
}

}  // namespace

void PlayerCore::SynchronizeRegistration(bool registeredInClans) { registered = registered || registeredInClans; }

Operation<> PlayerCore::RegisterPlayer(std::string nickname, std::shared_ptr<const Icon> icon, std::string country) {
    IGameAdapter* game = Game();
    if (registered || !game)
        co_return {-1, ""};
    // The lambda may capture by reference: the parameters live in the coroutine's frame, which
    // stays while it waits here.
    const AsyncResult<> done = co_await Await([&](auto onSuccess, auto onFail) {
        game->RegisterPlayer(nickname, TextOf(icon), country, std::move(onSuccess), std::move(onFail));
    });
    if (done.Success()) {
        // Set before the event, so that listeners already see Registered() as true. After a
        // failure it stays false and the registration can be tried again.
        registered = true;
        UserRegistered.Raise();
        if (auto* save = QNGC::Feature<SaveFeature>())
            save->Save();
    }
    co_return done;
}

Operation<> PlayerCore::UpdatePlayerRequest(std::string nickname, std::shared_ptr<const Icon> icon, std::string country,
                                            bool isFree) {
    if (!registered || !Game())
        co_return {-1, ""};
    const std::string face = TextOf(icon);
    const auto update = [&] { return UpdatePlayer(nickname, face, country); };
    // A change without a price goes straight to the server, so Pay and its confirmation are
    // skipped.
    if (isFree || Params.UpdatePlayerCost <= 0)
        co_return co_await update();
    co_return co_await Pay({.price = Params.UpdatePlayerCost,
                            .place = PlaceOfSpendResources::UpdatePlayer,
                            .what = nickname + "\n" + face + "\n" + country,
                            .whatFor = engine::TextTable::Get().Find("CHANGE_PROFILE"),
                            .isAskedFor = Params.PurchaseConfirmationEnabled},
                           update);
}

Operation<> PlayerCore::UpdatePlayer(std::string nickname, std::string icon, std::string country) {
    const AsyncResult<> updated = co_await Await([&](auto onSuccess, auto onFail) {
        Game()->UpdatePlayer(nickname, icon, country, std::move(onSuccess), std::move(onFail));
    });
    if (updated.Success())
        UserUpdated.Raise();
    co_return updated;
}

}  // namespace framework
