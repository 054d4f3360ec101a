/*
 * Wraps the phone's update service, giving the check a time limit and reporting refused or failed
 * starts through one callback.
 */
#include "framework/marketing/updates/AppUpdater.h"

#include <utility>

#include "engine/core/AnswerWithin.h"

namespace framework {

using engine::Updates;
using engine::UpdateState;

engine::Task<UpdateState> AppUpdater::CheckUpdate() const {
    constexpr double longestWait = 10;  // seconds
    // If no answer comes within 10 seconds, the result is Failed, so the caller can't wait
    // forever.
    co_return co_await engine::AnswerWithin(longestWait, UpdateState::Failed,
                                            [](auto done) { Updates::Get().Check(std::move(done)); });
}

bool AppUpdater::CanUpdate() const { return Updates::Get().CanStart(); }

void AppUpdater::StartUpdate(foundation::Block<> onStart, foundation::FailBlock onFail) const {
    if (!CanUpdate())
        return onFail(-1, "Can't start immediate update");
    // An empty text means success. The callbacks are captured by value, so they stay usable after
    // this method returns.
    Updates::Get().Start([onStart, onFail](const std::string& whyNot) {
        if (whyNot.empty())
            onStart();
        else
            onFail(-1, whyNot);
    });
}

}  // namespace framework
