#pragma once

#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {

class App;
class Object;

// Something that a player sees on a canvas and could read or touch.
struct Widget {
    std::string path;  // "Menu/Store/Buy": the objects' names from the root
    std::string kind;  // "Button"
    std::string text;  // its own, or that of its first label
    Box pixels;        // on the screen, cut by masks
    bool interactable = true, on = false;
    float value = 0;
    std::string coveredBy;  // path of what a tap in its middle would hit instead; empty = free
    Ref<Object> object;
};

std::vector<Widget> VisibleWidgets(const App& app);  // active, drawn, on the screen; in drawing order

std::string Listed(const std::vector<Widget>& widgets);  // a line for each

}  // namespace engine
