#include "tests/game/tutorial/Newcomer.h"

#include <algorithm>

#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/probe/Finger.h"
#include "engine/probe/VisibleWidgets.h"
#include "engine/screen/Screen.h"
#include "game/tutorial/TutorialPlace.h"

namespace game {

using engine::Vec2;

bool Newcomer::Play(const std::function<bool()>& isDone, engine::Seconds longest) {
    for (float time = 0; time < longest.count; time += 0.5f) {
        if (isDone())
            return true;
        Step();
    }
    return isDone();
}

void Newcomer::Step() {
    if (dice.Unit() < rashness)
        TouchAnything();
    else if (TouchWhatIsShown())
        idle = 0;
    else
        idle += 0.5;
    longestIdle = std::max(longestIdle, idle);
    for (int frame = 0; frame < 0.5f / step; ++frame) {
        stage.Frames();
        if (eachFrame && eachFrame())
            return;
    }
}

bool Newcomer::TouchWhatIsShown() {
    for (const TutorialPlace* picture : engine::Scenes::Get().FindAll<TutorialPlace>())
        if (picture->target) {
            Touch(TutorialPlace::PixelsOf(*picture->target));
            return true;
        }
    for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
        if (widget.text == "Tap to go on" ||
            (widget.coveredBy.empty() && widget.path.ends_with("RewardBlock/Continue"))) {
            Touch(widget.pixels.Center());
            return true;
        }
    return false;
}

void Newcomer::TouchAnything() {
    std::vector<engine::Widget> widgets = engine::VisibleWidgets(*stage.app);
    const engine::Screen& screen = engine::Screen::Get();
    if (dice.Unit() < 0.5f && !widgets.empty())
        Touch(widgets[dice.Range(0, static_cast<int>(widgets.size()))].pixels.Center());
    else
        Touch({dice.Unit() * static_cast<float>(screen.width), dice.Unit() * static_cast<float>(screen.height)});
}

void Newcomer::Touch(Vec2 pixels) {
    engine::Finger finger(*stage.app);
    finger.Press(pixels);
    stage.Frames(2);
    finger.Release();
    stage.Frames(2);
}

}  // namespace game
