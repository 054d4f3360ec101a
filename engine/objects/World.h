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

// Wakes, starts, visits and ends the objects of one run.
// Hooks may do anything to any object meanwhile, so each is called only when it still fits.
class World {
public:
    static World& Get();
    World();

    Object* Make(std::string name);  // belongs to nobody yet and sleeps
    // Under a parent or into the active scene, where it wakes; at its present place or at one in the world.
    void Put(Object& object, Object* parent, const std::optional<Vec3>& position = {});
    void Refresh(Object& object);  // wakes it or puts it to sleep, after it was moved, or switched
    void Open(Scene& scene);       // wakes all in it

    void Created(Component& component);  // on an object that may be awake
    void Refresh(Component& component);  // after it was switched on or off

    void End(Referable& what, double afterSeconds);
    void EndNow(Referable& what);
    void Empty(Scene& scene);                                  // ends all in it
    void FreeRemains();                                        // all that nobody keeps, at the end of the run
    std::size_t Graves() const { return graveyard.Graves(); }  // of what has ended and still takes memory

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

    std::vector<Component*> listed;  // those whose hooks are being called, in nested rounds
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
