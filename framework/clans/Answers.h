#pragma once

#include "foundation/AsyncResult.h"

namespace framework {

// The result if the player isn't allowed to do something, or if the service refuses without a reason.
inline const foundation::AsyncResult<> Refused(-1, "");

template <class Flag>
foundation::AsyncResult<> Agreed(const foundation::AsyncResult<Flag>& answer) {
    return answer.Success() && !answer.Result().done ? Refused : answer;
}

template <class T>
foundation::AsyncResult<T> FailureOf(const foundation::AsyncResult<>& failed) {
    return {failed.ErrorCodeOrDefault(), failed.ErrorMessage()};
}

}  // namespace framework
