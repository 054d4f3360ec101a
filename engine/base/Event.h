#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/base/Referable.h"

namespace engine {

namespace detail {

struct Handler {
    virtual ~Handler() = default;
    bool IsLive() const { return live && (!owned || owner.Exists()); }

    LifePointer owner;
    bool owned = false, live = true;
};

class Handlers {
public:
    void Add(std::shared_ptr<Handler> handler, const Referable* owner);
    void Disconnect(const Referable* owner);
    void Clear();
    bool IsEmpty() const;

    std::vector<std::shared_ptr<Handler>> list;
    int raising = 0;  // above 0 while handlers run; the list can only grow then
    unsigned round = 0;

private:
    void Sweep();
};

}  // namespace detail

// When a Subscription is destroyed, its handler is removed from the event.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::shared_ptr<detail::Handler> handler) : handler(std::move(handler)) {}
    Subscription(Subscription&&) noexcept = default;
    Subscription& operator=(Subscription&& other) noexcept;
    ~Subscription() { End(); }

    void End();

private:
    std::shared_ptr<detail::Handler> handler;
};

// Handlers run inside Raise, in the order in which they were added. A handler that is added during a Raise runs from
// the next one on; a handler that is removed isn't called any more. Handlers may destroy the event.
template <class... Args>
class Event {
public:
    Event() = default;
    Event(const Event&) {}  // copying an object with an event doesn't copy the handlers
    Event& operator=(const Event&) { return *this; }

    // Adds a handler that ends with the owner. It also runs while the owner is switched off.
    template <class C, class B, class... P>
    void Connect(C* owner, void (B::*call)(P...)) {
        Connect(static_cast<const Referable*>(owner),
                [owner, call](Args... args) { (static_cast<B*>(owner)->*call)(args...); });
    }
    void Connect(const Referable* owner, std::function<void(Args...)> call) { Add(std::move(call), owner); }
    void Disconnect(const Referable* owner) {
        if (handlers)
            handlers->Disconnect(owner);
    }
    void Clear() {
        if (handlers)
            handlers->Clear();
    }
    bool IsEmpty() const { return !handlers || handlers->IsEmpty(); }
    Subscription Subscribe(std::function<void(Args...)> call) { return Subscription(Add(std::move(call), nullptr)); }

    void Raise(Args... args) const { Run(false, args...); }
    // Raises the event with a value that replaces earlier ones: if a handler raises it again, the remaining handlers
    // get only the newer value.
    void RaiseNewest(Args... args) const { Run(true, args...); }

private:
    struct Call : detail::Handler {
        std::function<void(Args...)> call;
    };

    void Run(bool newestOnly, Args... args) const {
        if (!handlers)
            return;
        const std::shared_ptr<detail::Handlers> running = handlers;
        struct Guard {
            detail::Handlers& handlers;
            explicit Guard(detail::Handlers& handlers) : handlers(handlers) { ++handlers.raising; }
            ~Guard() { --handlers.raising; }
        } guard(*running);
        const unsigned round = ++running->round;
        for (std::size_t i = 0, count = running->list.size(); i < count; ++i) {
            if (newestOnly && running->round != round)
                return;
            if (detail::Handler* handler = running->list[i].get(); handler->IsLive())
                static_cast<Call*>(handler)->call(args...);
        }
    }

    std::shared_ptr<detail::Handler> Add(std::function<void(Args...)> call, const Referable* owner) {
        if (!handlers)
            handlers = std::make_shared<detail::Handlers>();
        auto handler = std::make_shared<Call>();
        handler->call = std::move(call);
        handlers->Add(handler, owner);
        return handler;
    }

    std::shared_ptr<detail::Handlers> handlers;
};

// A value that calls its handlers at once when they subscribe, and again when it changes. They get a copy of the value,
// because they can set the next one or destroy the property.
template <class T>
class ReactiveProperty {
public:
    explicit ReactiveProperty(T value = {}) : value(std::move(value)) {}

    const T& Get() const { return value; }
    void Set(T next) {
        if (next == value)
            return;
        value = std::move(next);
        changed.RaiseNewest(T(value));
    }
    void Connect(const Referable* owner, std::function<void(const T&)> call) {
        changed.Connect(owner, call);
        call(T(value));
    }
    Subscription Subscribe(std::function<void(const T&)> call) {
        Subscription subscription = changed.Subscribe(call);
        call(T(value));
        return subscription;
    }

private:
    T value;
    Event<const T&> changed;
};

template <class T>
class ReactiveList {
public:
    void Add(T item) {
        items.push_back(std::move(item));
        onCount.Raise(static_cast<int>(items.size()));
    }
    bool Remove(const T& item) {
        for (auto at = items.begin(); at != items.end(); ++at)
            if (*at == item) {
                items.erase(at);
                onCount.Raise(static_cast<int>(items.size()));
                return true;
            }
        return false;
    }
    void Clear() {
        if (items.empty())
            return;
        items.clear();
        onCount.Raise(0);
    }
    const std::vector<T>& Items() const { return items; }

    Event<int> onCount;

private:
    std::vector<T> items;
};

}  // namespace engine
