/*
 * Keeps track of crystal orders whose outcome is not known yet. A Watch gives an order its
 * identity and has it listed and saved when a service is about to be asked. Settle finds out the
 * outcome, at once or through SettleLater's repeated questions, and Close then removes the order
 * and corrects the purse. After a restart, Resume puts the prices aside again and takes up the
 * questions.
 */
#include "framework/core/Orders.h"

#include <algorithm>
#include <functional>
#include <utility>

#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/data/Keys.h"
#include "foundation/Protected.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "remote/GameServer.h"
#include "remote/Order.h"
#include "remote/clans/Clan.h"

namespace framework {

using foundation::AsyncResult;

// May be called only while the game has a CoreDefaultsFeature with a game adapter.
static IGameAdapter& Game() { return *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter(); }

static engine::Task<> SaveAndTell(std::function<void(bool isKept)> tell) {
    auto* save = QNGC::Feature<ISaveFeature>();
    // Without a save feature the answer is false, as it is after a failed save.
    tell(save && (co_await save->SaveAndWait({})).Success());
}

// Servers keeps a callback with references to both arguments, so they must outlive the Watch.
// There is one such place in Servers, which the destructor empties.
Orders::Watch::Watch(Orders& orders, Order& order) {
    order.id = engine::Keys::Get().Identifier();
    order.time = TimeModule::ActualTime();
    Servers::Get().order = {order.id, [&](const remote::Service& service, std::function<void(bool isKept)> tell) {
                                // Set before the push_back, because open receives a copy and
                                // IsDone later picks the service by this name.
                                order.service = service.name;
                                orders.open.push_back(order);
                                engine::App::Get().Start(SaveAndTell(std::move(tell)));
                            }};
}

Orders::Watch::~Watch() { Servers::Get().order = {}; }

// An older service does not know the question. It has said by its first answer whether the order was done.
engine::Task<AsyncResult<bool>> Orders::IsDone(Order order) {
    const std::string playerId = QNGC::Feature<CoreDefaultsFeature>()->PlayerId();
    const auto ask = []<class C>(C question) -> engine::Task<AsyncResult<bool>> {
        constexpr std::int64_t noSuchQuestion = 404;
        const auto answer = co_await Servers::Get().Ask(std::move(question));
        // This code counts as the answer "not done". Other errors are passed on, so that the
        // callers can ask again.
        if (answer.ErrorCodeOrDefault() == noSuchQuestion)
            co_return false;
        if (!answer.Success())
            co_return AsyncResult<bool>(answer.ErrorCodeOrDefault(), answer.ErrorMessage());
        co_return answer.Result().done;
    };
    if (order.service == remote::clans.name)
        co_return co_await ask(remote::FindOrder<remote::clans>{.id = order.id, .playerId = playerId});
    if (order.service == remote::gameServer.name)
        co_return co_await ask(remote::FindOrder<remote::gameServer>{.id = order.id, .playerId = playerId});
    co_return false;  // others sell nothing
}

engine::Task<> Orders::Settle(Order order, bool isDone) {
    // An order known to be done needs no question, and one without a service was never announced
    // to any, so both are closed directly.
    if (!isDone && !order.service.empty()) {
        const auto told = co_await IsDone(order);
        if (!told.Success()) {
            // The order stays in open meanwhile, and its price is not released yet.
            engine::App::Get().Start(SettleLater(std::move(order)));
            co_return;
        }
        isDone = told.Result();
    }
    Close(order, isDone);
}

// Of a service that is gone he has nothing, so it does not keep his crystals.
engine::Task<> Orders::SettleLater(Order order) {
    constexpr float pause = 30;
    // Counted from when the order was given, not from the first question: one with time 1,000,000
    // is given up after 1,259,200.
    constexpr std::int64_t longest = 3 * 24 * 3600;
    for (;;) {
        const auto told = co_await IsDone(order);
        if (told.Success() || TimeModule::ActualTime() > order.time + longest)
            co_return Close(order, told.Result());
        co_await engine::RealSeconds(pause);
    }
}

// One save holds the price and that the order is no more.
void Orders::Close(const Order& order, bool isDone) {
    // Removing by id does nothing if the order was never listed, so Close also suits orders that
    // reached no service. Nothing here suspends between the removal and the payment.
    std::erase_if(open, [&](const Order& one) { return one.id == order.id; });
    const foundation::PDouble price(order.price);
    // The price is released in either case, and spent only afterwards if the order was done.
    Game().ReleaseHardCurrency(price);
    if (isDone)
        Game().SpendHardCurrency(price, static_cast<PlaceOfSpendResources>(order.place));
}

void Orders::Resume() {
    // Goes through a copy, since the loop can erase from open. An order whose price cannot be held
    // is dropped without a question.
    for (const Order& order : std::vector(open))
        if (Game().HoldHardCurrency(foundation::PDouble(order.price)))
            engine::App::Get().Start(SettleLater(order));
        else
            std::erase_if(open, [&](const Order& one) { return one.id == order.id; });
}

}  // namespace framework
