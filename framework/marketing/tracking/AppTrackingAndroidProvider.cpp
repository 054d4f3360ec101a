/*
 * Answers tracking questions for phones where permission is taken as given: the status and the
 * availability are constants, and only the advertising id needs a call to the phone. That call is
 * made into a task. A handler kept in currentHandler receives the phone's callback and passes the
 * result to the app's next frame, where it completes the task's wait.
 */
#include "framework/marketing/tracking/AppTrackingAndroidProvider.h"

#include <exception>
#include <utility>

#include "engine/core/Answer.h"
#include "engine/core/App.h"
#include "foundation/Logger.h"
#include "framework/marketing/tracking/AppTrackingHandlers.h"

namespace framework {

using foundation::AsyncResult;

engine::Task<AsyncResult<AppTrackingStatus>> AppTrackingAndroidProvider::GetAppTrackingStatusAsync() {
    co_return AppTrackingStatus::Authorized;
}

engine::Task<AsyncResult<AppTrackingStatus>> AppTrackingAndroidProvider::RequestAppTrackingAuthorizationAsync() {
    return GetAppTrackingStatusAsync();
}

engine::Task<AsyncResult<bool>> AppTrackingAndroidProvider::GetAdvertisingIdAvailability() { co_return true; }

// The phone may answer from another thread.
engine::Task<AsyncResult<std::string>> AppTrackingAndroidProvider::GetAdvertisingIdAsync() {
    // The handler is kept until the answer has been taken, so a second call in that time fails
    // with -1 instead of sharing the first one's answer.
    if (currentHandler)
        co_return AsyncResult<std::string>(-1, "There is active request");
    engine::Completion<AsyncResult<std::string>> answered;
    engine::App& app = engine::App::Get();
    const auto complete = [&app, answered](const AsyncResult<std::string>& result) {
        app.AtNextFrame([answered, result]() mutable { answered.Complete(result); });
    };
    currentHandler =
        std::make_shared<AppTrackingRequestIdHandler>([complete](const std::string& id) { complete(id); },
                                                      [complete](std::int64_t code, const std::string& message) {
                                                          complete({code, message});
                                                      });
    try {
        // Each callback holds its own share of the handler, which therefore lives as long as the
        // phone keeps the callbacks, even after currentHandler is reset.
        engine::Tracking::Get().AdvertisingId(
            [handler = currentHandler](const std::string& id) { handler->ProcessId(id); },
            [handler = currentHandler](const std::string& error) { handler->ProcessError(error); });
    } catch (const std::exception& error) {
        // A call that throws is answered like an error from the phone, so the wait below still
        // ends and currentHandler is freed.
        currentHandler->ProcessError(error.what());
    }
    AsyncResult<std::string> result = co_await answered;
    currentHandler.reset();
    co_return result;
}

void AppTrackingAndroidProvider::RequestAppTrackingSystemSettings() {
    foundation::Logger::Log("AppTrackingAndroidProvider", "System settings requested");
}

}  // namespace framework
