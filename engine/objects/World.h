#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/objects/Graveyard.h"
#include "engine/objects/Rounds.h"

namespace engine {

class Component;
class Object;
class Scene;

// Runs the hooks of all objects: creates, starts, updates and destroys them. A hook can do anything to any object. So
// before each call, the world checks that the hook is still due.
class World {
public:
    static World& Get();
    World();

    Object* Make(std::string name);  // it has no parent or scene yet, and is inactive
    // Puts it below a parent or into the active scene, and runs the hooks that are due there. Its local place stays the
    // same unless `position` gives one in the world.
    void Put(Object& object, Object* parent, const std::optional<Vec3>& position = {});
    void Refresh(Object& object);  // runs the hooks that are due after it got another parent or was switched on or off
    void Open(Scene& scene);

    void Created(Component& component);
    void Refresh(Component& component);

    void End(Referable& what, double afterSeconds);
    void EndNow(Referable& what);
    void Empty(Scene& scene);
    void FreeRemains();  // at the end of the run: frees all destroyed objects that no Keep holds
    std::size_t Graves() const { return graveyard.Graves(); }

    const std::string* Layer(std::string_view name);

private:
    void Wake(std::span<Object* const> tops);
    void Sleep(Object& top);
    void Create(Component& component);
    void Enable(Component& component);
    void Disable(Component& component);
    void StartNew();

    void EndNow(Object& object);
    void EndNow(Component& component);
    void SayGoodbye(Object& object);
    void SayGoodbye(Component& component);
    void EndWithFrame();

    void CollectWaking(Object& object);
    void CollectSleeping(Object& object);
    void CollectCreated(Object& object);
    static void MarkEnded(Object& object);

    class Listed;

    std::vector<Component*> listed;
    std::vector<Component*> toStart;
    Rounds updates, lateUpdates;

    struct Delayed {
        double due;
        Ref<Referable> what;
    };
    std::vector<Delayed> delayed;
    std::vector<Referable*> doomed;
    Graveyard graveyard;

    std::set<std::string, std::less<>> layers;
    std::uint32_t lastId = 0;
    std::vector<Subscription> calls;
};

}  // namespace engine
