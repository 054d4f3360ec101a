/*
 * Keeps an event's handlers and ends them in two steps: a handler is first marked as not live,
 * which stops further calls, and Sweep later takes it off the list. This lets handlers end
 * themselves or others while the event is being raised.
 */
#include "engine/base/Event.h"

#include <algorithm>

namespace engine {

namespace detail {

void Handlers::Add(std::shared_ptr<Handler> handler, const Referable* owner) {
    Sweep();
    if (owner) {
        handler->owner = LifePointer(owner);
        handler->owned = true;
    }
    list.push_back(std::move(handler));
}

void Handlers::Disconnect(const Referable* owner) {
    const LifePointer ended(owner);
    // Handlers without an owner are left alone; only their Subscription or Clear ends them.
    for (const auto& handler : list)
        if (handler->owned && handler->owner == ended)
            handler->live = false;
    Sweep();
}

void Handlers::Clear() {
    for (const auto& handler : list)
        handler->live = false;
    Sweep();
}

bool Handlers::IsEmpty() const {
    return std::none_of(list.begin(), list.end(), [](const auto& handler) { return handler->IsLive(); });
}

void Handlers::Sweep() {
    // Raise walks the list by index up to a count taken beforehand. Removing handler 0 now would
    // move handler 1 into its place, where it would be skipped. Ended handlers therefore wait for
    // the next Add, Disconnect or Clear outside a Raise.
    if (raising > 0)
        return;
    // Destroying a handler's captures can change this list, so they are destroyed after the loop.
    std::vector<std::shared_ptr<Handler>> ended;
    std::erase_if(list, [&](auto& handler) {
        if (handler->IsLive())
            return false;
        ended.push_back(std::move(handler));
        return true;
    });
}

}  // namespace detail

Subscription& Subscription::operator=(Subscription&& other) noexcept {
    // Without this check, assigning a Subscription to itself would end its handler.
    if (this != &other) {
        End();
        handler = std::move(other.handler);
    }
    return *this;
}

void Subscription::End() {
    // The list shares the handler, so letting go of it here wouldn't stop the calls; the mark
    // does.
    if (handler)
        handler->live = false;
    handler.reset();
}

}  // namespace engine
