#pragma once

#include <string_view>

#include "engine/base/Numbers.h"

namespace engine {

class App;
struct Widget;

// A finger, or a keyboard, moved by a test. What it does takes the road of a real one.
// A path names a widget from its end, "Buy" or "Store/Buy"; "Buy[1]" is the second of equal ones.
class Finger {
public:
    explicit Finger(App& app, int id = 0);

    void Press(Vec2 pixels);
    void Move(Vec2 pixels);
    void Release();

    // These step frames. They throw, with the list of widgets, where a player could not do it.
    void Tap(std::string_view path);
    void Drag(std::string_view path, Vec2 by, float seconds = 0.2f);

    void Type(std::string_view text);
    void Key(std::string_view name);  // "Enter", "Back"

    Widget Find(std::string_view path) const;  // throws in the same way

private:
    void Step();

    App& app;
    int id;
    Vec2 place;
};

}  // namespace engine
