#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Referable.h"
#include "engine/data/Log.h"
#include "framework/core/AppEvents.h"

namespace framework {

// Listeners with equal priority keep the order in which they were added.
template <class Listener>
class AppListeners {
public:
    bool Add(engine::Ref<Listener> listener) {
        if (!listener || std::find(listeners.begin(), listeners.end(), listener) != listeners.end())
            return false;
        std::erase(listeners, nullptr);
        const auto isLater = [&](const auto& other) { return AppEventPriorityComparer<Listener>()(*listener, *other); };
        listeners.insert(std::find_if(listeners.begin(), listeners.end(), isLater), listener);
        return true;
    }

    bool Remove(engine::Ref<Listener> listener) { return listener && std::erase(listeners, listener) > 0; }

    // Calls all listeners. Those added during the call are first called the next time, and those removed during it are
    // skipped. If one throws, the others are still called, because one of them saves the game.
    void Tell(void (Listener::*call)()) {
        const std::vector<engine::Ref<Listener>> now = listeners;
        for (const engine::Ref<Listener>& listener : now)
            try {
                if (listener && std::find(listeners.begin(), listeners.end(), listener) != listeners.end())
                    (*listener.*call)();
            } catch (...) {
                engine::ReportException("An application event");
            }
    }

private:
    std::vector<engine::Ref<Listener>> listeners;
};

}  // namespace framework
