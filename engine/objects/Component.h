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

// The object owns its components; everybody else holds a Ref.
class Component : public Referable {
public:
    Component() = default;
    ~Component() override;

    Object* Owner() const { return owner; }
    void SetEnabled(bool on);  // false: OnDisable runs and updates stop, but its tasks and event handlers go on
    bool IsEnabled() const { return enabled; }
    std::string_view ClassName() const { return info ? std::string_view(info->name) : std::string_view(); }

    // The task ends when the component is destroyed or its object is switched off. If this is already the case, the
    // task doesn't start, and the handle is empty.
    TaskHandle Start(Task<> task);
    void StopTasks() { tasks.StopAll(); }

    virtual void Describe(Archive& archive) {}
    virtual void OnCreate() {}  // once, inside the call that creates it or first switches its object on
    virtual void OnEnable() {}
    virtual void OnStart() {}  // once, before its first update, and after the creating call has returned
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}  // once, if OnCreate was called
    // For components that decide where their object is, as a UiRect does; null for all others.
    virtual Positioner* PlacesOwner() { return nullptr; }

    // Only the update hooks that a class overrides are called each frame.
    static constexpr unsigned updates = 1, lateUpdates = 2;
    template <class T>
    static constexpr unsigned HooksOf() {
        unsigned hooks = updates | lateUpdates;  // private hooks can't be checked below, but are always overrides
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

    bool ShouldRun() const;

    Object* owner = nullptr;
    const Classes::Info* info = nullptr;
    TaskList tasks;
    // Its places in the world's lists of components to update, counted from 1; 0: not in the list.
    std::uint32_t updatePlace = 0, lateUpdatePlace = 0;
    bool enabled = true;
    bool created = false;
    bool running = false;  // between OnEnable and OnDisable
    bool started = false;
    bool destroyed = false;
    bool doomed = false;  // will be destroyed in this frame, or already has been
};

}  // namespace engine
