#include "tests/game/tutorial/Newcomer.h"

#include <algorithm>

#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/probe/Finger.h"
#include "engine/probe/VisibleWidgets.h"
#include "engine/screen/Screen.h"
#include "engine/translations/TextTable.h"
#include "game/tutorial/TutorialGuySkipButton.h"
#include "game/tutorial/TutorialPlace.h"

namespace game {

using engine::Vec2;

bool Newcomer::Play(const std::function<bool()>& isDone, engine::Seconds longest) {
    for (float time = 0; time < longest.count; time += pace) {
        if (isDone())
            return true;
        Step();
    }
    return isDone();
}

void Newcomer::Step() {
    if (!stage.app)
        stage.Restart();  // the player had left the game
    if (dice.Unit() < unrest)
        Disturb();
    else if (dice.Unit() < rashness)
        TouchAnything();
    else if (TouchWhatIsShown())
        idle = 0;
    else
        idle += pace;
    longestIdle = std::max(longestIdle, idle);
    for (int frame = 0; frame < pace / step; ++frame) {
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
    const std::string goOn = engine::TextTable::Get().Find("TAP_TO_GO_ON");
    for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
        if (widget.text == goOn || (widget.coveredBy.empty() && widget.path.ends_with("RewardBlock/Continue"))) {
            Touch(widget.pixels.Center());
            return true;
        }
    return false;
}

void Newcomer::TouchAnything() {
    if (const auto* skip = engine::Scenes::Get().Find<TutorialGuySkipButton>())
        skip->Owner()->SetActive(false);  // skipping the lessons would be too easy
    const engine::Screen& screen = engine::Screen::Get();
    Vec2 pixels{dice.Unit() * static_cast<float>(screen.width), dice.Unit() * static_cast<float>(screen.height)};
    if (dice.Unit() < 0.5f)
        if (const std::vector<engine::Widget> widgets = engine::VisibleWidgets(*stage.app); !widgets.empty())
            pixels = widgets[dice.Range(0, static_cast<int>(widgets.size()))].pixels.Center();
    Touch(pixels);
}

void Newcomer::Disturb() {
    engine::Screen& screen = engine::Screen::Get();
    engine::TextTable& texts = engine::TextTable::Get();
    switch (dice.Range(0, 4)) {
        case 0:
            return engine::Finger(*stage.app).Key("Back");
        case 1:
            return screen.Resize(screen.width == 1000 ? 1624 : 1000, 750);
        case 2:
            return stage.Away(engine::Seconds(20));
        default:
            return texts.SetLanguage(texts.Now().code == "de" ? "en" : "de");
    }
}

void Newcomer::Touch(Vec2 pixels) {
    engine::Finger finger(*stage.app);
    finger.Press(pixels);
    stage.Frames(2);
    finger.Release();
    stage.Frames(2);
}

}  // namespace game
