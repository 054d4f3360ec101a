#pragma once

#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {

class App;
class Object;

// Something on a canvas that a player can see, and perhaps read or touch.
struct Widget {
    std::string path;  // "Menu/Store/Buy": the objects' names from the root
    std::string kind;  // the name of its class, such as "Button"
    std::string text;  // the widget's own text, or that of its first label
    Box pixels;        // on the screen, without the parts that masks hide
    bool interactable = true, on = false;
    float value = 0;
    // Path of the widget that a tap on this one's middle would hit instead; empty if nothing covers it.
    std::string coveredBy;
    Ref<Object> object;
};

std::vector<Widget> VisibleWidgets(const App& app);  // those that are active and on the screen, in drawing order

std::string Listed(const std::vector<Widget>& widgets);  // one line for each widget

}  // namespace engine
