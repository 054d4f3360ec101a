#pragma once

namespace engine {

class Object;

// How solid an object is drawn: the `alpha` of one of its components, else that of a `color`. Found by their
// descriptions, so that whatever is seen can be faded.
float AlphaOf(const Object& object);  // 1 when nothing there can fade
void SetAlpha(Object& object, float alpha);

}  // namespace engine
