#pragma once

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <utility>

#include "engine/base/Referable.h"

namespace foundation {

// The callback of an operation that ends later. Calling an empty block does nothing. Copies share the function that
// they call, and a block may clear or replace itself while it runs.
template <class... Args>
class Block {
public:
    Block() = default;
    Block(std::nullptr_t) {}
    template <class F>  // clang-format off
        requires(!std::same_as<std::remove_cvref_t<F>, Block> && std::is_invocable_v<F&, Args...>)
    Block(F&& call) {  // clang-format on
        std::function<void(Args...)> function(std::forward<F>(call));
        if (function)
            target = std::make_shared<const std::function<void(Args...)>>(std::move(function));
    }
    // Calls a member function for as long as its object exists: Buy(chest, {this, &Store::ShowThanks}).
    template <std::derived_from<engine::Referable> C, class B, class... P>  // clang-format off
        requires(std::derived_from<C, B> && std::is_invocable_v<void (B::*)(P...), C*, Args...>)
    Block(C* owner, void (B::*call)(P...))  // clang-format on
        : Block([owner = engine::Ref<C>(owner), call](Args... args) {
              if (owner)
                  (owner.Get()->*call)(std::forward<Args>(args)...);
          }) {}

    explicit operator bool() const { return target != nullptr; }

    // From now on, a call of this block calls the present function first, and then `next`.
    Block& operator+=(Block next) {
        if (!target)
            return *this = std::move(next);
        if (next)
            *this = [first = *this, next = std::move(next)](Args... args) {
                first(args...);
                next(std::forward<Args>(args)...);
            };
        return *this;
    }

    void operator()(Args... args) const {
        if (const auto running = target)
            (*running)(std::forward<Args>(args)...);
    }

private:
    std::shared_ptr<const std::function<void(Args...)>> target;
};

// Receives the error code and message of a failure. The code is -1 if the failure has none of its own. The message may
// be empty.
using FailBlock = Block<std::int64_t, std::string>;

}  // namespace foundation
