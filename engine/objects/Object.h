#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

class Positioner;
class Scene;
class Template;

enum class Place { World, Local };

namespace detail {

template <class T>
T* As(Component* component) {
    if constexpr (std::is_same_v<T, Component>) {
        return component;
    } else {
        if constexpr (std::is_base_of_v<Component, T>)
            if (typeid(*component) == typeid(T))
                return static_cast<T*>(component);
        return dynamic_cast<T*>(component);
    }
}

}  // namespace detail

// An object is owned by its parent or its scene; everybody else holds a Ref. Create objects with NewObject and
// Instantiate.
class Object final : public Referable {
public:
    ~Object() override;

    std::string name, tag;
    Positioner* positioner = nullptr;

    std::uint32_t Id() const { return id; }

    void SetActive(bool on);
    bool IsActiveSelf() const { return activeSelf; }
    bool IsActive() const { return active; }  // it and all objects above it are switched on, and it is in an open scene
    // True: it or an object above it will be destroyed at the end of this frame. Layout, drawing, touches and the
    // searches of Scenes ignore it.
    bool IsEnding() const { return ending; }

    Vec3 Position() const { return parent && !parent->plain ? parent->ToWorld(LocalPosition()) : LocalPosition(); }
    void SetPosition(Vec3 world);
    Vec3 LocalPosition() const { return positioner ? PositionedAt() : position; }
    void SetLocalPosition(Vec3 local);
    float Turn() const;  // in degrees, from 0 to 360
    void SetTurn(float degrees);
    float LocalTurn() const { return turn; }
    void SetLocalTurn(float degrees);
    Vec2 LocalScale() const { return scale; }
    void SetLocalScale(Vec2 next) {  // a negative x mirrors it
        scale = next;
        CheckPlain();
    }
    Vec3 ToWorld(Vec3 local) const;
    Vec3 ToLocal(Vec3 world) const;
    // True: a place has the same coordinates in this object as in the world.
    bool IsPlain() const { return plain; }

    Object* Parent() const { return parent; }
    void SetParent(Object* parent, Place kept = Place::World);
    const std::vector<Object*>& Children() const { return children; }
    int Index() const;
    std::uint32_t Order() const { return order; }  // at least 1, and higher than that of the sibling before it
    void SetIndex(int index);                      // -1: last
    Object* Child(std::string_view path) const;    // a name, or a path such as "Bar/Fill"
    engine::Scene* InScene() const;                // null for templates
    std::string Path() const;

    // The template from which this object comes; usually null for the objects below a copy's root.
    std::shared_ptr<const Template> Origin() const;

    const std::string& Layer() const { return *layer; }
    void SetLayer(std::string_view layer, bool withChildren = false);

    const std::vector<Component*>& Components() const { return components; }
    // The first component whose class is T or inherits from T, even if it is switched off.
    template <class T>
    T* Get() const {
        for (Component* component : components)
            if (T* found = detail::As<T>(component))
                return found;
        return nullptr;
    }
    template <class T>
    T* GetAbove() const {  // on itself, then on its ancestors
        for (const Object* at = this; at; at = at->parent)
            if (T* found = at->Get<T>())
                return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetBelow(bool inactiveToo = true) const {  // on itself, then depth first
        std::vector<T*> found;
        CollectBelow(inactiveToo, found);
        return found;
    }
    template <class T>
    T* Add() {
        static const Classes::Info info = Classes::InfoOf<T>();
        return static_cast<T*>(Attach(std::make_unique<T>(), info));
    }
    Component* Add(std::string_view className);  // null, and a warning, if the name is unknown

private:
    friend class Component;
    friend class Copier;
    friend class Graveyard;
    friend class NodeReader;
    friend class Scenes;
    friend class Template;
    friend class World;

    Object() = default;

    template <class T>
    void CollectBelow(bool inactiveToo, std::vector<T*>& found) const {
        if (!inactiveToo && !active)
            return;
        for (Component* component : components)
            if (T* fits = detail::As<T>(component))
                found.push_back(fits);
        for (const Object* child : children)
            if (!child->doomed)
                child->CollectBelow(inactiveToo, found);
    }
    Component* Attach(std::unique_ptr<Component> component, const Classes::Info& info);
    void Join(Object* above, engine::Scene* home);  // puts it last among its new siblings, without switching it on
    void Leave();
    void Move(Object* next, engine::Scene* home, Place kept);
    std::shared_ptr<const Template> SharedOrigin() const;
    std::vector<Object*>* Siblings() const;
    void RefreshEnding();  // call it when `doomed` or the parent has changed
    Vec3 PositionedAt() const;
    void CheckPlain() {  // call it when its place, turn, scale or parent has changed
        if (plain !=
            ((!parent || parent->plain) && !positioner && position == Vec3() && turn == 0 && scale == Vec2{1, 1}))
            SwitchPlain();
    }
    void SwitchPlain();
    Vec2 WorldScale() const;
    float ToLocalTurn(float world) const;

    // These fields lie side by side with `positioner`, because places are read thousands of times in every frame.
    Object* parent = nullptr;
    const std::string* layer = nullptr;
    Vec3 position;
    float turn = 0;
    Vec2 scale{1, 1};
    std::uint32_t order = 0;
    bool plain = true;
    bool activeSelf = true;
    bool active = false;
    bool doomed = false;
    bool ending = false;
    bool saysGoodbye = false;  // its last hooks run or have run

    std::uint16_t looseRemains = 0;  // how many of its components were destroyed before it and still take memory
    std::uint32_t id = 0;
    engine::Scene* scene = nullptr;  // only set for top objects
    std::vector<Object*> children;
    std::vector<Component*> components;
    // Copies keep their template loaded; the template's own root doesn't, or it would never be freed.
    std::shared_ptr<const Template> origin;
    Object* copy = nullptr;
};

}  // namespace engine
