#pragma once

#include <string_view>

#include "engine/base/Numbers.h"

namespace engine {

class App;
struct Widget;

// Taps and types in place of a player, for tests and scripts. A path may be only the end of a widget's full path, such
// as "Buy" or "Store/Buy"; "Buy[1]" is the second widget on the screen whose path ends with "Buy".
class Finger {
public:
    explicit Finger(App& app, int id = 0);

    void Press(Vec2 pixels);
    void Move(Vec2 pixels);
    void Release();

    // Tap and Drag run frames until the touch is over. They throw if the path doesn't name exactly one widget, or if a
    // player couldn't touch it.
    void Tap(std::string_view path);
    void Drag(std::string_view path, Vec2 by, float seconds = 0.2f);

    void Type(std::string_view text);
    void Key(std::string_view name);  // such as "Enter" or "Back"

    Widget Find(std::string_view path) const;

private:
    void Step();

    App& app;
    int id;
    Vec2 place;
};

}  // namespace engine
