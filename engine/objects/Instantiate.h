#pragma once

#include <string>
#include <type_traits>

#include "engine/base/Numbers.h"
#include "engine/objects/Object.h"

namespace engine {

// A copy of what Describe names, as it is at this moment, with the children. References inside the source point into
// the copy. Without a parent it joins the active scene; with one it keeps the source's local place.
// Returns after OnCreate and OnEnable: set fields now, OnStart will see them.
Object* CopyObject(const Object* source, Object* parent);
Object* CopyObject(const Object* source, Vec3 position, Object* parent);

Component* CopyObject(const Component* source, Object* parent);
Component* CopyObject(const Component* source, Vec3 position, Object* parent);
Component* CopyAsleep(const Component* source, Object* parent);  // switched off from the start

// T is Object or a component; gives the copy's. A copy of nothing is nothing.
template <class T>
T* Instantiate(T* source, Object* parent = nullptr) {
    return dynamic_cast<T*>(CopyObject(source, parent));
}

// At a place in the world, unturned.
template <class T>
T* Instantiate(T* source, Vec3 position, Object* parent = nullptr) {
    return dynamic_cast<T*>(CopyObject(source, position, parent));
}

Object* NewObject(std::string name, Object* parent = nullptr, bool active = true);

// An object or a component, at the end of the frame, or of that in which the game time has passed.
// Nothing, or one that has ended: does nothing.
void Destroy(Referable* what, float afterSeconds = 0);
void DestroyNow(Referable* what);  // inside the call; the memory outlasts the frame

}  // namespace engine
