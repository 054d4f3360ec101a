#pragma once

namespace engine {

class Object;

// These functions read and change the opacity with which an object is drawn: the `alpha` of one of its components, or
// else that of a `color`. The fields are found through the components' descriptions, so that everything visible can be
// faded.
float AlphaOf(const Object& object);  // 1 if the object has no such field
void SetAlpha(Object& object, float alpha);

}  // namespace engine
