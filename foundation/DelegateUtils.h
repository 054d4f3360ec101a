#pragma once

#include <cstdint>
#include <string>
#include <type_traits>
#include <utility>

#include "foundation/AsyncResult.h"
#include "foundation/Block.h"

// Calls to blocks that may be unset. A block that is passed on brings these functions with it:
// SafeInvoke(onFail) needs no namespace.
namespace foundation {
inline namespace DelegateUtils {

template <class... Args>
void SafeInvoke(const Block<Args...>& block, std::type_identity_t<Args>... args) {
    block(std::forward<Args>(args)...);
}

inline void SafeInvoke(const FailBlock& block) { block(-1, {}); }  // nothing more specific is known

// For a result that was seen to have failed.
inline void SafeInvoke(const FailBlock& block, const AsyncResult<>& failed) {
    block(failed.ErrorCodeOrDefault(), failed.ErrorMessage());
}

}  // namespace DelegateUtils
}  // namespace foundation
