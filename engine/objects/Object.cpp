#include "engine/objects/Object.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "engine/objects/Positioner.h"
#include "engine/objects/Scene.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"

namespace engine {

namespace {

float Within360(float degrees) {
    const float rest = std::fmod(degrees, 360.0f);
    return rest < 0 ? rest + 360 : rest;
}

bool Mirrors(Vec2 scale) { return (scale.x < 0) != (scale.y < 0); }

float Divided(float a, float b) { return b == 0 ? 0 : a / b; }

}  // namespace

Object::~Object() {
    for (Component* component : components)
        delete component;
    for (Object* child : children)
        delete child;
}

void Object::SetActive(bool on) {
    if (activeSelf == on)
        return;
    activeSelf = on;
    if (parent || scene)
        World::Get().Refresh(*this);
}

void Object::SetPosition(Vec3 world) { SetLocalPosition(parent && !parent->plain ? parent->ToLocal(world) : world); }

Vec3 Object::PositionedAt() const { return {positioner->Local(), position.z}; }

void Object::SetLocalPosition(Vec3 local) {
    position = local;
    if (positioner)
        positioner->MoveTo(local);
    CheckPlain();
}

void Object::SwitchPlain() {
    plain = !plain;
    for (Object* child : children)
        child->CheckPlain();
}

float Object::Turn() const {
    float degrees = turn;
    for (const Object* above = parent; above && !above->plain; above = above->parent)
        degrees = above->turn + (Mirrors(above->scale) ? -degrees : degrees);
    return Within360(degrees);
}

float Object::ToLocalTurn(float world) const {
    const float here = (parent ? parent->ToLocalTurn(world) : world) - turn;
    return Mirrors(scale) ? -here : here;
}

void Object::SetTurn(float degrees) { SetLocalTurn(parent ? parent->ToLocalTurn(degrees) : degrees); }

void Object::SetLocalTurn(float degrees) {
    turn = Within360(degrees);
    CheckPlain();
}

Vec2 Object::WorldScale() const { return parent ? parent->WorldScale() * scale : scale; }

// A loop and not a recursion, because a large battle asks for ten thousand places a frame.
Vec3 Object::ToWorld(Vec3 local) const {
    for (const Object* at = this; at && !at->plain; at = at->parent) {
        Vec2 from = Vec2(local) * at->scale;
        if (at->turn != 0)
            from = Turned(from, at->turn);
        const Vec3 own = at->LocalPosition();
        local = {own.x + from.x, own.y + from.y, own.z + local.z};
    }
    return local;
}

Vec3 Object::ToLocal(Vec3 world) const {
    if (plain)
        return world;
    const Vec3 here = (parent ? parent->ToLocal(world) : world) - LocalPosition();
    if (turn == 0 && scale == Vec2{1, 1})
        return here;
    const Vec2 straight = turn == 0 ? Vec2(here) : Turned(here, -turn);
    return {Divided(straight.x, scale.x), Divided(straight.y, scale.y), here.z};
}

void Object::SetParent(Object* next, Place kept) {
    if (!Exists() || (next && !next->Exists()) || (next == parent && (next || scene)))
        return;
    for (const Object* above = next; above; above = above->parent)
        if (above == this)
            throw Error(Path() + " can't be moved below itself, to " + next->Path());

    engine::Scene* home = InScene();
    Move(next, home ? home : Scenes::Get().Active(), kept);
}

void Object::Move(Object* next, engine::Scene* home, Place kept) {
    const Vec3 wasAt = Position();
    const float wasTurned = Turn();
    const Vec2 wasScaled = WorldScale();
    const engine::Scene* before = InScene();
    origin = SharedOrigin();
    Leave();
    Join(next, home);
    if (engine::Scene* now = InScene(); now && before && now != before)
        now->named.insert(before->named.begin(), before->named.end());
    if (kept == Place::World) {
        const Vec2 above = next ? next->WorldScale() : Vec2{1, 1};
        scale = {above.x == 0 ? scale.x : wasScaled.x / above.x, above.y == 0 ? scale.y : wasScaled.y / above.y};
        SetTurn(wasTurned);
        SetPosition(wasAt);
    }
    World::Get().Refresh(*this);
}

void Object::Join(Object* above, engine::Scene* home) {
    parent = above;
    scene = above ? nullptr : home;
    if (std::vector<Object*>* siblings = Siblings()) {
        order = siblings->empty() ? 1 : siblings->back()->order + 1;
        siblings->push_back(this);
    }
    CheckPlain();
    RefreshEnding();
}

void Object::Leave() {
    if (std::vector<Object*>* siblings = Siblings())
        siblings->erase(siblings->begin() + Index());
    parent = nullptr;
    scene = nullptr;
}

std::vector<Object*>* Object::Siblings() const { return parent ? &parent->children : scene ? &scene->roots : nullptr; }

int Object::Index() const {
    const std::vector<Object*>* siblings = Siblings();
    if (!siblings)
        return 0;
    return static_cast<int>(std::ranges::lower_bound(*siblings, order, {}, &Object::order) - siblings->begin());
}

void Object::SetIndex(int index) {
    std::vector<Object*>* siblings = Siblings();
    if (!siblings)
        return;
    siblings->erase(siblings->begin() + Index());
    const auto last = static_cast<int>(siblings->size());
    siblings->insert(siblings->begin() + (index < 0 ? last : std::min(index, last)), this);
    std::uint32_t next = 0;
    for (Object* sibling : *siblings)
        sibling->order = ++next;
}

Object* Object::Child(std::string_view path) const {
    const std::size_t end = path.find('/');
    const std::string_view first = path.substr(0, end);
    for (Object* child : children)
        if (child->name == first) {
            if (end == path.npos)
                return child;
            if (Object* found = child->Child(path.substr(end + 1)))
                return found;
        }
    return nullptr;
}

engine::Scene* Object::InScene() const { return parent ? parent->InScene() : scene; }

std::shared_ptr<const Template> Object::Origin() const { return origin ? origin->weak_from_this().lock() : nullptr; }

std::shared_ptr<const Template> Object::SharedOrigin() const {
    if (origin)
        return Origin();
    return parent ? parent->SharedOrigin() : nullptr;
}

std::string Object::Path() const { return parent ? parent->Path() + "/" + name : name; }

void Object::SetLayer(std::string_view name, bool withChildren) {
    layer = World::Get().Layer(name);
    if (withChildren)
        for (Object* child : children)
            child->SetLayer(name, true);
}

void Object::RefreshEnding() {
    const bool now = doomed || (parent && parent->ending);
    if (now == ending)
        return;
    ending = now;
    for (Object* child : children)
        child->RefreshEnding();
}

Component* Object::Add(std::string_view className) {
    const Classes::Info* info = Classes::Get().Find(typeid(Component), className);
    if (!info) {
        Log(LogLevel::Warning, Path() + ": there is no component called \"" + std::string(className) + "\"");
        return nullptr;
    }
    return Attach(std::unique_ptr<Component>(static_cast<Component*>(info->make())), *info);
}

Component* Object::Attach(std::unique_ptr<Component> added, const Classes::Info& info) {
    Component* component = added.release();
    components.push_back(component);
    component->owner = this;
    component->info = &info;
    if (Positioner* places = component->PlacesOwner())
        positioner = places;
    CheckPlain();
    if (active)
        World::Get().Created(*component);
    return component;
}

}  // namespace engine
