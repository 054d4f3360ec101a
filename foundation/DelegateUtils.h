/*
 * Calls callbacks with their arguments, and makes up the arguments of failure callbacks.
 */
#pragma once

#include <cstdint>
#include <string>
#include <type_traits>
#include <utility>

#include "foundation/AsyncResult.h"
#include "foundation/Block.h"

namespace foundation {
inline namespace DelegateUtils {

// The types are deduced from the block alone, so the arguments may be converted to them.
template <class... Args>
void SafeInvoke(const Block<Args...>& block, std::type_identity_t<Args>... args) {
    block(std::forward<Args>(args)...);
}

inline void SafeInvoke(const FailBlock& block) { block(-1, {}); }

inline void SafeInvoke(const FailBlock& block, const AsyncResult<>& failed) {
    block(failed.ErrorCodeOrDefault(), failed.ErrorMessage());
}

}  // namespace DelegateUtils
}  // namespace foundation
