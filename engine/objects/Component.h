#pragma once

#include <cstdint>
#include <string_view>
#include <type_traits>

#include "engine/base/Classes.h"
#include "engine/base/Referable.h"
#include "engine/core/TaskList.h"
#include "engine/core/Waits.h"

namespace engine {

class Archive;
class Object;
class Positioner;

// A part of an object that makes it do something, such as show a picture or react to touches. The object owns its
// components; everybody else holds a Ref.
class Component : public Referable {
public:
    Component() = default;
    ~Component() override;

    Object* Owner() const { return owner; }
    void SetEnabled(bool on);  // false: it gets no updates, but its tasks and event handlers go on
    bool IsEnabled() const { return enabled; }
    // The name of its class in data.
    std::string_view ClassName() const { return info ? std::string_view(info->name) : std::string_view(); }

    // The task ends when the object is switched off or destroyed; if it already is, nothing starts and the handle is
    // empty.
    TaskHandle Start(Task<> task);
    void StopTasks() { tasks.StopAll(); }

    virtual void Describe(Archive& archive) {}  // names its fields, which templates and scenes set
    virtual void OnCreate() {}                  // once, inside the call that creates it or first switches its object on
    virtual void OnEnable() {}                  // each time it is switched on
    virtual void OnStart() {}                   // once, before its first frame: always after the creating call returned
    virtual void OnUpdate() {}                  // each frame while it is switched on
    virtual void OnLateUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}                            // once, whatever has destroyed the component
    virtual Positioner* PlacesOwner() { return nullptr; }  // for components that decide where their object is

    // Finds out which hooks a class overrides. Only classes with an OnUpdate are visited each frame.
    static constexpr unsigned updates = 1, lateUpdates = 2;
    template <class T>
    static constexpr unsigned HooksOf() {
        unsigned hooks = updates | lateUpdates;  // a hook that isn't accessible is private, and so it is overridden
        if constexpr (requires { &T::OnUpdate; })
            if constexpr (std::is_same_v<decltype(&T::OnUpdate), void (Component::*)()>)
                hooks &= ~updates;
        if constexpr (requires { &T::OnLateUpdate; })
            if constexpr (std::is_same_v<decltype(&T::OnLateUpdate), void (Component::*)()>)
                hooks &= ~lateUpdates;
        return hooks;
    }

private:
    friend class Copier;
    friend class Graveyard;
    friend class NodeReader;
    friend class Object;
    friend class Rounds;
    friend class World;

    bool ShouldRun() const;  // true while it, its object and all objects above are switched on

    Object* owner = nullptr;
    const Classes::Info* info = nullptr;
    TaskList tasks;
    // Its places in the world's lists of components to update, counted from 1; 0: not in the list.
    std::uint32_t updatePlace = 0, lateUpdatePlace = 0;
    bool enabled = true;
    bool created = false;    // OnCreate was called
    bool running = false;    // OnEnable was called, and OnDisable wasn't called since
    bool started = false;    // OnStart was called
    bool destroyed = false;  // OnDestroy was called
    bool doomed = false;     // will be destroyed at the end of this frame
};

}  // namespace engine
