#include "framework/core/CrystalOrders.h"

#include <algorithm>
#include <functional>
#include <utility>

#include "engine/core/Answer.h"
#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/data/Md5.h"
#include "engine/data/RandomKeys.h"
#include "foundation/Protected.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/AtServices.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/GameErrorCodes.h"
#include "framework/core/ICoreAlerts.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "remote/Order.h"
#include "remote/clans/Clan.h"
#include "remote/gameserver/Player.h"

namespace framework {

using foundation::AsyncResult;

static IGameAdapter& Game() { return *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter(); }

// A player who switches between services can have open orders at several of them.
static bool IsOfHere(const Order& order) { return !order.services || IsOfHere(*order.services); }

static engine::Task<> SaveAndTell(std::function<void(bool isKept)> tell) {
    auto* save = QNGC::Feature<ISaveFeature>();
    tell(save && (co_await save->SaveAndWait({})).Success());
}

static engine::Task<AsyncResult<>> PutAside(Deal deal) {
    const foundation::PDouble price(deal.price);
    if (!deal.mayHave())
        co_return AsyncResult<>(-1, "");
    const auto ready = co_await engine::Answer<AsyncResult<>>([price](engine::Done<AsyncResult<>> done) {
        Game().PrepareForSpendHardCurrency(
            price, [done] { done({}); },
            [done](std::int64_t, std::string why) {
                done({GameErrorCodes::NotEnoughMoney, std::move(why)});
            });
    });
    if (!ready.Success())
        co_return ready;
    if (deal.isAskedFor && deal.price > 0 && !co_await QNGC::Feature<ICoreAlerts>()->AgreesToSpend(price, deal.whatFor))
        co_return AsyncResult<>(GameErrorCodes::PurchaseCanceled, "");
    if (!deal.mayHave())
        co_return AsyncResult<>(-1, "");
    if (!Game().HoldHardCurrency(price))
        co_return AsyncResult<>(GameErrorCodes::NotEnoughMoney, "not enough hard currency");
    co_return ready;
}

engine::Task<AsyncResult<Order>> CrystalOrders::Take(Deal deal) {
    using Taken = AsyncResult<Order>;
    const int place = static_cast<int>(deal.place);
    const std::string what = engine::Md5(deal.what);
    const auto last = [&] {
        return std::ranges::find_if(open, [&](const Order& one) { return one.place == place && IsOfHere(one); });
    };
    while (last() != open.end()) {
        const Order earlier = *last();
        if (earlier.isUnderway) {
            co_await engine::NextFrame();
            continue;
        }
        const auto told = co_await IsDone(earlier);
        if (!told.Success())
            co_return Taken(GameErrorCodes::NoAnswerYet, told.ErrorMessage());
        CloseLate(earlier, told.Result());
    }
    if (const auto late = std::ranges::find(unheard, place, &Order::place); late != unheard.end()) {
        // An order of the same thing after more than an hour is a new purchase, not a retry.
        constexpr std::int64_t hour = 3600;
        const Order earlier = *late;
        unheard.erase(late);
        if (earlier.what == what && TimeModule::ActualTime() < earlier.time + hour)
            co_return earlier;
    }
    const AsyncResult<> ready = co_await PutAside(deal);
    if (!ready.Success())
        co_return Taken(ready.ErrorCodeOrDefault(), ready.ErrorMessage());
    co_return Order{.id = engine::RandomKeys::Get().Identifier(),
                    .what = what,
                    .services = MarkHere(),
                    .price = deal.price,
                    .place = place,
                    .time = TimeModule::ActualTime(),
                    .isByGame = deal.isByGame};
}

Servers::PaidOrder CrystalOrders::QuestionOf(Order& order) {
    if (order.isDone)
        return {.id = order.id};  // because of the same id, the service repeats its first answer
    const auto keep = [this, &order](const remote::Service& service, std::function<void(bool isKept)> tell) {
        order.service = service.name;
        order.isUnderway = true;
        open.push_back(order);
        engine::App::Get().Start(SaveAndTell(std::move(tell)));
    };
    return {.id = order.id, .keep = keep};
}

// Asks the service that the order was sent to. An older service doesn't know this question and answers 404, which
// counts as no.
engine::Task<AsyncResult<bool>> CrystalOrders::IsDone(Order order) {
    if (!IsOfHere(order))
        co_return AsyncResult<bool>(-1, "Only the services that received the order know its outcome");
    const std::string playerId = QNGC::Feature<CoreDefaultsFeature>()->PlayerId();
    const auto ask = []<class C>(C question) -> engine::Task<AsyncResult<bool>> {
        constexpr std::int64_t noSuchQuestion = 404;
        const auto answer = co_await Servers::Get().Ask(std::move(question));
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
    co_return false;  // only these two services sell anything
}

engine::Task<AsyncResult<bool>> CrystalOrders::Settle(Order order, bool isDone) {
    AsyncResult<bool> told(isDone);
    if (!isDone && !order.service.empty())
        told = co_await IsDone(order);
    if (told.Success()) {
        Close(order, told.Result());
    } else {
        for (Order& one : open)
            one.isUnderway = one.isUnderway && one.id != order.id;
        engine::App::Get().Start(SettleLater(std::move(order)));
    }
    co_return told;
}

// Asks until the service answers. After 30 days the service counts as gone, and the player gets his crystals back. The
// time is that long because he may use other services for weeks.
engine::Task<> CrystalOrders::SettleLater(Order order) {
    constexpr float pause = 30;
    constexpr std::int64_t longest = 30 * 24 * 3600;
    while (IsOpen(order)) {
        const auto told = co_await IsDone(order);
        if (told.Success() || TimeModule::ActualTime() > order.time + longest)
            co_return CloseLate(std::move(order), told.Result());
        co_await engine::RealSeconds(pause);
    }
}

bool CrystalOrders::IsOpen(const Order& order) const {
    return std::ranges::find(open, order.id, &Order::id) != open.end();
}

// Removes the order and spends or returns its price at the same moment, so that one save contains both.
void CrystalOrders::Close(const Order& order, bool isDone) {
    std::erase_if(open, [&](const Order& one) { return one.id == order.id; });
    const foundation::PDouble price(order.price);
    Game().ReleaseHardCurrency(price);
    if (isDone)
        Game().SpendHardCurrency(price, static_cast<PlaceOfSpendResources>(order.place));
}

void CrystalOrders::CloseLate(Order order, bool isDone) {
    if (!IsOpen(order))
        return;
    Close(order, isDone);
    order.isDone = isDone;
    std::erase_if(unheard, [&](const Order& one) { return one.place == order.place; });
    if (isDone)
        unheard.push_back(std::move(order));
}

void CrystalOrders::Resume() {
    for (const Order& order : std::vector(open))
        if (Game().HoldHardCurrency(foundation::PDouble(order.price)))
            engine::App::Get().Start(SettleLater(order));
        else
            std::erase_if(open, [&](const Order& one) { return one.id == order.id; });
}

}  // namespace framework
