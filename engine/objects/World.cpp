#include "engine/objects/World.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "engine/base/Singles.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scene.h"
#include "engine/objects/Scenes.h"

namespace engine {

// The components that one operation visits. All operations share a list, to save allocations.
class World::Listed {
public:
    explicit Listed(World& world) : all(world.listed), begin(all.size()) {}
    Listed(const Listed&) = delete;
    Listed& operator=(const Listed&) = delete;
    ~Listed() { all.resize(begin); }

    void Close() { end = all.size(); }
    template <class F>
    void ForEach(F call) const {
        for (std::size_t i = begin; i < end; ++i)
            call(*all[i]);
    }
    bool IsEmpty() const { return begin == end; }

private:
    std::vector<Component*>& all;
    const std::size_t begin;
    std::size_t end = begin;
};

World& World::Get() { return Singles::Now().Of<World>(); }

World::World()
    : updates(&Component::updatePlace, &Component::OnUpdate, "OnUpdate"),
      lateUpdates(&Component::lateUpdatePlace, &Component::OnLateUpdate, "OnLateUpdate") {
    App& app = App::Get();
    calls.push_back(app.Every(
        Phase::Start, [this] { StartNew(); }, Rank::Engine));
    calls.push_back(app.Every(
        Phase::Update, [this] { updates.Run(); }, Rank::Engine));
    calls.push_back(app.Every(
        Phase::LateUpdate,
        [this] {
            StartNew();
            lateUpdates.Run();
        },
        Rank::Engine));
    calls.push_back(app.Every(
        Phase::Destruction, [this] { EndWithFrame(); }, Rank::Engine));
}

Object* World::Make(std::string name) {
    auto* object = new Object;
    object->name = std::move(name);
    object->id = ++lastId;
    static const std::string usual = "Default";
    object->layer = &usual;
    return object;
}

void World::Put(Object& object, Object* parent, const std::optional<Vec3>& position) {
    object.Join(parent, parent ? nullptr : Scenes::Get().Active());
    if (position) {
        object.SetTurn(0);
        object.SetPosition(*position);
    }
    Refresh(object);
}

void World::Refresh(Object& object) {
    const bool above = object.parent ? object.parent->active : object.scene && !object.scene->closing;
    if (object.activeSelf && above) {
        if (Object* const top = &object; !top->active && !top->saysGoodbye)
            Wake({&top, 1});
    } else if (object.active) {
        Sleep(object);
    }
}

void World::Open(Scene& scene) { Wake(scene.roots); }

void World::Wake(std::span<Object* const> tops) {
    Listed waking(*this);
    for (Object* top : tops)
        if (top->activeSelf && !top->saysGoodbye && !top->active)
            CollectWaking(*top);
    waking.Close();
    waking.ForEach([this](Component& component) { Create(component); });
    waking.ForEach([this](Component& component) { Enable(component); });
}

void World::CollectWaking(Object& object) {
    object.active = true;
    listed.insert(listed.end(), object.components.begin(), object.components.end());
    for (Object* child : object.children)
        if (child->activeSelf && !child->saysGoodbye)
            CollectWaking(*child);
}

void World::Sleep(Object& top) {
    Listed falling(*this);
    CollectSleeping(top);
    falling.Close();
    falling.ForEach([this](Component& component) {
        Disable(component);
        if (!component.owner->active)
            component.tasks.StopAll();
    });
}

void World::CollectSleeping(Object& object) {
    object.active = false;
    listed.insert(listed.end(), object.components.begin(), object.components.end());
    for (Object* child : object.children)
        if (child->active)
            CollectSleeping(*child);
}

void World::Created(Component& component) {
    Create(component);
    Enable(component);
}

void World::Refresh(Component& component) { component.ShouldRun() ? Enable(component) : Disable(component); }

void World::Create(Component& component) {
    if (component.created || !component.owner->active || !component.Exists())
        return;
    component.created = true;
    CallHook(component, &Component::OnCreate, "OnCreate");
}

void World::Enable(Component& component) {
    if (component.running || !component.created || !component.ShouldRun())
        return;
    component.running = true;
    if (component.info->hooks & Component::updates)
        updates.Join(component);
    if (component.info->hooks & Component::lateUpdates)
        lateUpdates.Join(component);
    if (!component.started)
        toStart.push_back(&component);
    CallHook(component, &Component::OnEnable, "OnEnable");
}

void World::Disable(Component& component) {
    if (!component.running || component.ShouldRun())
        return;
    component.running = false;
    updates.Leave(component);
    lateUpdates.Leave(component);
    CallHook(component, &Component::OnDisable, "OnDisable");
}

void World::StartNew() {
    std::size_t left = 0;
    for (std::size_t i = 0; i < toStart.size(); ++i) {  // OnStart can create more components
        Component& component = *toStart[i];
        if (component.started || !component.running || component.doomed)
            continue;
        if (component.owner->ending) {  // kept, because it may still be moved out of the object that will be destroyed
            toStart[left++] = &component;
            continue;
        }
        component.started = true;
        CallHook(component, &Component::OnStart, "OnStart");
    }
    toStart.resize(left);
}

void World::End(Referable& what, double afterSeconds) {
    if (afterSeconds > 0) {
        delayed.push_back({Clock::Get().Time() + afterSeconds, &what});
        return;
    }
    if (auto* object = dynamic_cast<Object*>(&what)) {
        if (object->doomed || !object->Exists())
            return;
        object->doomed = true;
        object->RefreshEnding();
    } else {
        auto& component = dynamic_cast<Component&>(what);
        if (component.doomed || !component.Exists())
            return;
        component.doomed = true;
    }
    doomed.push_back(&what);
}

void World::EndNow(Referable& what) {
    if (auto* object = dynamic_cast<Object*>(&what))
        EndNow(*object);
    else
        EndNow(dynamic_cast<Component&>(what));
}

void World::EndNow(Object& object) {
    if (object.saysGoodbye || !object.Exists())
        return;
    object.saysGoodbye = object.doomed = true;
    object.RefreshEnding();
    Sleep(object);
    SayGoodbye(object);

    // The object leaves its parent, but stores its place in the world, which a Keep can still read.
    const Vec3 position = object.Position();
    const float turn = object.Turn();
    object.Leave();
    object.positioner = nullptr;
    object.position = position;
    object.turn = turn;
    MarkEnded(object);
    graveyard.Bury(&object, Clock::Get().Frame());
}

void World::SayGoodbye(Object& object) {
    while (true) {  // OnDestroy can add more components
        Listed leaving(*this);
        CollectCreated(object);
        leaving.Close();
        if (leaving.IsEmpty())
            return;
        leaving.ForEach([this](Component& component) {
            if (component.owner->ending)  // false if an earlier hook has moved it out of the object
                SayGoodbye(component);
        });
    }
}

void World::SayGoodbye(Component& component) {
    component.doomed = true;
    Disable(component);
    component.tasks.StopAll();
    if (!std::exchange(component.destroyed, true) && component.created)
        CallHook(component, &Component::OnDestroy, "OnDestroy");
}

void World::CollectCreated(Object& object) {
    for (Component* component : object.components)
        if (component->created && !component->destroyed)
            listed.push_back(component);
    for (Object* child : object.children)
        CollectCreated(*child);
}

void World::MarkEnded(Object& object) {
    for (Component* component : object.components)
        component->End();
    for (Object* child : object.children)
        MarkEnded(*child);
    object.End();
}

void World::EndNow(Component& component) {
    if (component.destroyed || !component.Exists())
        return;
    SayGoodbye(component);
    if (!component.Exists())
        return;  // one of these hooks has destroyed the whole object
    Object& owner = *component.owner;
    if (owner.positioner && owner.positioner == component.PlacesOwner())
        owner.positioner = nullptr;
    std::erase(owner.components, &component);
    component.End();
    graveyard.Bury(&component, Clock::Get().Frame());
}

void World::EndWithFrame() {
    const Clock& clock = Clock::Get();
    std::erase_if(delayed, [&](const Delayed& end) {
        if (!Clock::IsOver(end.due, clock.Time()))
            return false;
        if (end.what)
            End(*end.what, 0);
        return true;
    });
    for (std::size_t i = 0; i < doomed.size(); ++i)
        EndNow(*doomed[i]);
    doomed.clear();
    graveyard.Clear(clock.Frame());
}

void World::Empty(Scene& scene) {
    while (!scene.roots.empty())
        EndNow(*scene.roots.front());
}

void World::FreeRemains() { graveyard.Clear(std::numeric_limits<std::uint64_t>::max()); }

const std::string* World::Layer(std::string_view name) {
    auto layer = layers.find(name);
    if (layer == layers.end())
        layer = layers.emplace(name).first;
    return &*layer;
}

}  // namespace engine
