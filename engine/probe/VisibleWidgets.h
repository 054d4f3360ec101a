#pragma once

#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {

class App;
class Object;

struct Widget {
    std::string path;
    std::string kind;
    std::string text;  // the widget's own text, or that of its first label
    Box pixels;        // on the screen, without the parts that masks hide
    bool interactable = true, on = false;
    float value = 0;
    // Path of what a tap on the widget's middle would hit instead; empty if nothing covers the widget.
    std::string coveredBy;
    Ref<Object> object;
};

std::vector<Widget> VisibleWidgets(const App& app);  // in drawing order

std::string Listed(const std::vector<Widget>& widgets);

}  // namespace engine
