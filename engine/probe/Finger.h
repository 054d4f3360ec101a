#pragma once

#include <string_view>

#include "engine/base/Numbers.h"

namespace engine {

class App;
struct Widget;

// A finger or keyboard that a test controls. Its input is handled like a real player's. A path names a widget by the
// end of its full path, such as "Buy" or "Store/Buy". "Buy[1]" is the second of several widgets with the same path.
class Finger {
public:
    explicit Finger(App& app, int id = 0);

    void Press(Vec2 pixels);
    void Move(Vec2 pixels);
    void Release();

    // These functions run frames. If a player could not do the same, they throw an error that lists the visible
    // widgets.
    void Tap(std::string_view path);
    void Drag(std::string_view path, Vec2 by, float seconds = 0.2f);

    void Type(std::string_view text);
    void Key(std::string_view name);  // "Enter", "Back"

    Widget Find(std::string_view path) const;  // throws like the functions above

private:
    void Step();

    App& app;
    int id;
    Vec2 place;
};

}  // namespace engine
