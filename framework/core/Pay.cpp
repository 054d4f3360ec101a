#include "framework/core/Pay.h"

#include <string>
#include <utility>

#include "engine/core/Answer.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/GameErrorCodes.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "framework/save/interfaces/SaveBlocker.h"

namespace framework::detail {

using foundation::AsyncResult;
using foundation::PDouble;

static IGameAdapter& Game() { return *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter(); }

engine::Task<AsyncResult<>> PutAside(PDouble price) {
    const auto ready = co_await engine::Answer<AsyncResult<>>([price](engine::Done<AsyncResult<>> done) {
        Game().PrepareForSpendHardCurrency(
            price, [done] { done({}); },
            [done](std::int64_t, std::string why) {
                done({GameErrorCodes::NotEnoughMoney, std::move(why)});
            });
    });
    if (ready.Success() && !Game().HoldHardCurrency(price))
        co_return AsyncResult<>(GameErrorCodes::NotEnoughMoney, "not enough hard currency");
    co_return ready;
}

Orders& OpenOrders() { return QNGC::Feature<CoreDefaultsFeature>()->Orders; }

void SaveTogether(const std::function<void()>& work) {
    auto* save = QNGC::Feature<ISaveFeature>();
    ISaveProvider* manager = save ? save->SaveManager() : nullptr;
    {
        const SaveBlocker together(manager);
        work();
    }
    if (manager)
        manager->Save(SavePriority::Default);
}

}  // namespace framework::detail
