#pragma once

#include <string>
#include <type_traits>

#include "engine/base/Numbers.h"
#include "engine/objects/Object.h"

namespace engine {

// Copies an object with its described fields, as they are now, and with its children. References to something inside
// the source point to the copy of that thing. Without a parent, the copy joins the active scene at the source's place
// in the world; below a parent, it keeps the source's local place. If the copy is active, its OnCreate and OnEnable run
// inside the call. Fields that the caller sets after the call are there when OnStart runs.
Object* CopyObject(const Object* source, Object* parent);
Object* CopyObject(const Object* source, Vec3 position, Object* parent);

Component* CopyObject(const Component* source, Object* parent);
Component* CopyObject(const Component* source, Vec3 position, Object* parent);
Component* CopyAsleep(const Component* source, Object* parent);

template <class T>
T* Instantiate(T* source, Object* parent = nullptr) {
    return dynamic_cast<T*>(CopyObject(source, parent));
}

// Puts the copy at this place in the world, with a turn of 0.
template <class T>
T* Instantiate(T* source, Vec3 position, Object* parent = nullptr) {
    return dynamic_cast<T*>(CopyObject(source, position, parent));
}

Object* NewObject(std::string name, Object* parent = nullptr, bool active = true);

// Destroys an object or component at the end of the frame or, with `afterSeconds`, once that much game time has passed.
// Does nothing for null, or if it was already destroyed.
void Destroy(Referable* what, float afterSeconds = 0);
void DestroyNow(Referable* what);  // destroys it inside the call; its memory outlasts the frame

}  // namespace engine
