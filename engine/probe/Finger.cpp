#include "engine/probe/Finger.h"

#include <algorithm>
#include <charconv>
#include <string>
#include <vector>

#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/probe/VisibleWidgets.h"
#include "engine/screen/RawInput.h"

namespace engine {

namespace {

bool EndsWith(std::string_view path, std::string_view end) {
    return path.ends_with(end) && (path.size() == end.size() || path[path.size() - end.size() - 1] == '/');
}

int TakeNumber(std::string_view& path) {
    int number = -1;
    const std::size_t open = path.rfind('[');
    if (open == path.npos || !path.ends_with(']'))
        return number;
    std::from_chars(path.data() + open + 1, path.data() + path.size() - 1, number);
    path = path.substr(0, open);
    return number;
}

float StepOf(const App& app) { return app.Options().step > 0 ? app.Options().step : 1.0f / 60; }

}  // namespace

Finger::Finger(App& app, int id) : app(app), id(id) {}

void Finger::Press(Vec2 pixels) {
    app.MakeCurrent();
    place = pixels;
    InputQueue::Get().Add({.kind = RawInput::Kind::Press, .pointer = id, .position = place});
}

void Finger::Move(Vec2 pixels) {
    app.MakeCurrent();
    place = pixels;
    InputQueue::Get().Add({.kind = RawInput::Kind::Move, .pointer = id, .position = place});
}

void Finger::Release() {
    app.MakeCurrent();
    InputQueue::Get().Add({.kind = RawInput::Kind::Release, .pointer = id, .position = place});
}

void Finger::Type(std::string_view text) {
    app.MakeCurrent();
    InputQueue::Get().Add({.kind = RawInput::Kind::Text, .text = std::string(text)});
}

void Finger::Key(std::string_view name) {
    app.MakeCurrent();
    InputQueue::Get().Add({.kind = RawInput::Kind::KeyDown, .text = std::string(name)});
}

void Finger::Step() { app.Frame(StepOf(app)); }

Widget Finger::Find(std::string_view path) const {
    std::string_view end = path;
    const int number = TakeNumber(end);
    const std::vector<Widget> all = VisibleWidgets(app);
    const auto fail = [&](const std::string& why) {
        throw Error("Cannot touch \"" + std::string(path) + "\": " + why + ". On the screen:\n" + Listed(all));
    };
    std::vector<Widget> fitting;
    std::copy_if(all.begin(), all.end(), std::back_inserter(fitting),
                 [&](const Widget& widget) { return EndsWith(widget.path, end); });
    if (fitting.empty() || number >= static_cast<int>(fitting.size()))
        fail("there is no such widget");
    if (number < 0 && fitting.size() > 1)
        fail("there are " + std::to_string(fitting.size()) + " of them, so add [0] or the like");
    const Widget& widget = fitting[std::max(number, 0)];
    if (!widget.coveredBy.empty())
        fail("it lies below " + widget.coveredBy);
    if (!widget.interactable)
        fail("it is switched off");
    return widget;
}

void Finger::Tap(std::string_view path) {
    Press(Find(path).pixels.Center());
    Step();
    Release();
    Step();
}

void Finger::Drag(std::string_view path, Vec2 by, float seconds) {
    const Vec2 begin = Find(path).pixels.Center();
    Press(begin);
    Step();
    const int steps = std::max(static_cast<int>(seconds / StepOf(app) + 0.5f), 1);
    for (int i = 1; i <= steps; ++i) {
        Move(begin + by * (static_cast<float>(i) / static_cast<float>(steps)));
        Step();
    }
    Release();
    Step();
}

}  // namespace engine
