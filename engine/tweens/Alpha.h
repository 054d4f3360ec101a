#pragma once

namespace engine {

class Object;

// AlphaOf and SetAlpha use the `alpha` of one of the object's components, or else the alpha of a `color`.
float AlphaOf(const Object& object);  // 1 if the object has no such field
void SetAlpha(Object& object, float alpha);

}  // namespace engine
