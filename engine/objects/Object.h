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
T* As(Component* component) {  // none when it is no T: class, derived class or interface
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

// A thing in a scene: a place, a name, and the components that give it life.
// Its scene or its parent owns it; everybody else holds a Ref. NewObject and Instantiate make them.
class Object final : public Referable {
public:
    ~Object() override;

    std::string name, tag;
    Positioner* positioner = nullptr;  // the component that decides its place, if there is one

    std::uint32_t Id() const { return id; }  // unique in this run

    void SetActive(bool on);
    bool IsActiveSelf() const { return activeSelf; }
    bool IsActive() const { return active; }  // with all its ancestors, in a scene
    bool IsEnding() const { return ending; }  // ends with this frame: layout, drawing, touches and finding pass it over

    Vec3 Position() const { return parent && !parent->plain ? parent->ToWorld(LocalPosition()) : LocalPosition(); }
    void SetPosition(Vec3 world);
    Vec3 LocalPosition() const { return positioner ? PositionedAt() : position; }
    void SetLocalPosition(Vec3 local);
    float Turn() const;  // degrees, read as 0 to 360
    void SetTurn(float degrees);
    float LocalTurn() const { return turn; }
    void SetLocalTurn(float degrees);
    Vec2 LocalScale() const { return scale; }
    void SetLocalScale(Vec2 next) {  // x below 0: mirrored
        scale = next;
        CheckPlain();
    }
    Vec3 ToWorld(Vec3 local) const;
    Vec3 ToLocal(Vec3 world) const;
    bool IsPlain() const { return plain; }  // places in it are those in the world: all lies straight, at the origin

    Object* Parent() const { return parent; }
    void SetParent(Object* parent, Place kept = Place::World);
    const std::vector<Object*>& Children() const { return children; }
    int Index() const;                             // among its siblings
    std::uint32_t Order() const { return order; }  // rises from sibling to sibling, from 1 on
    void SetIndex(int index);                      // -1: last
    Object* Child(std::string_view path) const;    // "Bar", "Bar/Fill"
    engine::Scene* InScene() const;                // none for templates
    std::string Path() const;                      // "Field/Archer/Bar", for messages

    std::shared_ptr<const Template> Origin() const;  // what it was copied from, or started as; none: it began by itself

    const std::string& Layer() const { return *layer; }
    void SetLayer(std::string_view layer, bool withChildren = false);

    const std::vector<Component*>& Components() const { return components; }
    template <class T>
    T* Get() const {  // the first that is a T: class, derived class or interface; on inactive objects, too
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
    Component* Add(std::string_view className);  // an unknown name: none, and a warning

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
    void Join(Object* above, engine::Scene* home);  // last among its new siblings, still asleep
    void Leave();
    void Move(Object* next, engine::Scene* home, Place kept);
    std::shared_ptr<const Template> SharedOrigin() const;
    std::vector<Object*>* Siblings() const;  // itself among them; none for the top of a template
    void RefreshEnding();                    // after something above it or itself was told to end
    Vec3 PositionedAt() const;
    void CheckPlain() {  // after its place, turn, scale or parent changed
        if (plain !=
            ((!parent || parent->plain) && !positioner && position == Vec3() && turn == 0 && scale == Vec2{1, 1}))
            SwitchPlain();
    }
    void SwitchPlain();
    Vec2 WorldScale() const;
    float ToLocalTurn(float world) const;

    // Side by side, with `positioner`: thousands are asked for them in every frame.
    Object* parent = nullptr;
    const std::string* layer = nullptr;
    Vec3 position;
    float turn = 0;
    Vec2 scale{1, 1};
    std::uint32_t order = 0;
    bool plain = true;
    bool activeSelf = true;
    bool active = false;       // and so are all above it, up to a living scene
    bool doomed = false;       // was told to end with this frame
    bool ending = false;       // it or one above it was
    bool saysGoodbye = false;  // its last hooks run

    std::uint16_t looseRemains = 0;  // of components that ended before it
    std::uint32_t id = 0;
    engine::Scene* scene = nullptr;  // of top objects only
    std::vector<Object*> children;
    std::vector<Component*> components;
    std::shared_ptr<const Template> origin;  // what it was copied from; owned by copies, not by the template itself
    Object* copy = nullptr;                  // while it is being copied
};

}  // namespace engine
