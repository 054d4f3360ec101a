#pragma once

#include "engine/base/Referable.h"

namespace framework {

// Listeners with lower numbers are called first. The clock comes first, so that it knows how long the game was away
// before anybody asks it.
namespace AppEventPriority {
constexpr int Chronometer = -10, Save = -9, Game = 0, LocalNotification = 1, CoreDefaults = 2, Ads = 3, Analytics = 4;
}

class IAppEventPriority {
public:
    virtual ~IAppEventPriority() = default;
    virtual int Priority() const = 0;
};

template <class Listener>
struct AppEventPriorityComparer {
    bool operator()(const Listener& x, const Listener& y) const { return x.Priority() < y.Priority(); }
};

class IAppPauseListener : public virtual IAppEventPriority {
public:
    virtual void OnAppPaused() = 0;
};

class IAppResumeListener : public virtual IAppEventPriority {
public:
    virtual void OnAppResumed() = 0;
};

class IAppQuitListener : public virtual IAppEventPriority {
public:
    virtual void OnAppQuit() = 0;
};

// Tells listeners when the game goes to the background, comes back or ends. Listeners are removed automatically when
// they are destroyed. Adding a listener twice returns false, and so does removing one that wasn't added.
class IAppEvents {
public:
    virtual ~IAppEvents() = default;
    virtual bool AddAppResumeListener(engine::Ref<IAppResumeListener> listener) = 0;
    virtual bool RemoveAppResumeListener(engine::Ref<IAppResumeListener> listener) = 0;
    virtual bool AddAppPauseListener(engine::Ref<IAppPauseListener> listener) = 0;
    virtual bool RemoveAppPauseListener(engine::Ref<IAppPauseListener> listener) = 0;
    virtual bool AddAppQuitListener(engine::Ref<IAppQuitListener> listener) = 0;
    virtual bool RemoveAppQuitListener(engine::Ref<IAppQuitListener> listener) = 0;
};

}  // namespace framework
