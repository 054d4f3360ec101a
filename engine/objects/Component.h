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

// What an object can do. The object owns it; everybody else holds a Ref.
class Component : public Referable {
public:
    Component() = default;
    ~Component() override;

    Object* Owner() const { return owner; }
    void SetEnabled(bool on);  // off: no updates; tasks and event handlers go on
    bool IsEnabled() const { return enabled; }
    std::string_view ClassName() const { return info ? std::string_view(info->name) : std::string_view(); }  // in data

    TaskHandle Start(Task<> task);  // ends when the object is switched off or ends; empty when it is already
    void StopTasks() { tasks.StopAll(); }

    virtual void Describe(Archive& archive) {}  // the data set on it in templates and scenes
    virtual void OnCreate() {}                  // once, inside the call that creates it or first activates its object
    virtual void OnEnable() {}                  // each activation
    virtual void OnStart() {}                   // once, before its first frame: always after the creating call returned
    virtual void OnUpdate() {}                  // each frame while active
    virtual void OnLateUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}                            // whatever the cause
    virtual Positioner* PlacesOwner() { return nullptr; }  // for those that decide where their object is

    // Which of its hooks a class has. Only classes with an OnUpdate are visited each frame.
    static constexpr unsigned updates = 1, lateUpdates = 2;
    template <class T>
    static constexpr unsigned HooksOf() {
        unsigned hooks = updates | lateUpdates;  // a hook that cannot be looked at is private, and so overridden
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

    bool ShouldRun() const;  // it, its object and all above are switched on

    Object* owner = nullptr;
    const Classes::Info* info = nullptr;
    TaskList tasks;
    std::uint32_t updatePlace = 0, lateUpdatePlace = 0;  // in the world's lists, from 1 on
    bool enabled = true;
    bool created = false;    // had its OnCreate
    bool running = false;    // had its OnEnable, and no OnDisable since
    bool started = false;    // had its OnStart
    bool destroyed = false;  // had its OnDestroy
    bool doomed = false;     // ends with this frame
};

}  // namespace engine
