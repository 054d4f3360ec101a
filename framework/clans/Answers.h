#pragma once

#include "foundation/AsyncResult.h"

// What the clans' operations make of the services' answers.
namespace framework {

// The player may not, or the service only says no.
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
