#include "engine/screen/Screen.h"

#include <algorithm>
#include <utility>

#include "engine/core/App.h"
#include "engine/screen/Window.h"

namespace engine {

Screen& Screen::Get() { return App::Get().Single<Screen>(); }

Screen::Screen() {
    everyFrame = App::Get().Every(
        Phase::Input,
        [this] {
            if (std::exchange(changed, false))
                onChanged.Raise();
        },
        Rank::Engine);
}

Orientation Screen::Facing() const { return width > height ? Orientation::Landscape : Orientation::Portrait; }

void Screen::Resize(int newWidth, int newHeight) {
    newWidth = std::max(newWidth, 1);
    newHeight = std::max(newHeight, 1);
    if (window)
        window->Resize(newWidth, newHeight);
    else
        Take(newWidth, newHeight);
}

void Screen::Take(int newWidth, int newHeight) {
    if (newWidth == width && newHeight == height)
        return;
    width = newWidth;
    height = newHeight;
    safeArea = {{0, 0}, {static_cast<float>(width), static_cast<float>(height)}};
    changed = true;
}

void Screen::Lock(Orientation orientation) {
    if (window)
        window->Lock(orientation);
}

void Screen::KeepAwake(bool on) {
    if (window)
        window->KeepAwake(on);
}

void Screen::SetFrameRate(int perSecond) { frameRate = std::clamp(perSecond, 1, 240); }

}  // namespace engine
