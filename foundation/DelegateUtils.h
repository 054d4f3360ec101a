#pragma once

#include <cstdint>
#include <string>
#include <type_traits>
#include <utility>

#include "foundation/AsyncResult.h"
#include "foundation/Block.h"

// Functions that call blocks, which may be empty. They are found through their arguments, so SafeInvoke(onFail) needs
// no namespace.
namespace foundation {
inline namespace DelegateUtils {

template <class... Args>
void SafeInvoke(const Block<Args...>& block, std::type_identity_t<Args>... args) {
    block(std::forward<Args>(args)...);
}

inline void SafeInvoke(const FailBlock& block) { block(-1, {}); }  // for failures without a code or a message

// Passes on the error of a failed result.
inline void SafeInvoke(const FailBlock& block, const AsyncResult<>& failed) {
    block(failed.ErrorCodeOrDefault(), failed.ErrorMessage());
}

}  // namespace DelegateUtils
}  // namespace foundation
