/*
 * Derives the availability from the id itself: an empty id or DefaultAdvertisingId gives false,
 * while a failed request stays a failure with its code and message.
 */
#include "framework/marketing/tracking/AppTrackingBaseIosProvider.h"

namespace framework {

using foundation::AsyncResult;

engine::Task<AsyncResult<bool>> AppTrackingBaseIosProvider::GetAdvertisingIdAvailability() {
    const AsyncResult<std::string> id = co_await GetAdvertisingIdAsync();
    if (!id.Success())
        co_return AsyncResult<bool>(id.ErrorCodeOrDefault(), id.ErrorMessage());
    co_return !id.Result().empty() && id.Result() != DefaultAdvertisingId;
}

}  // namespace framework
