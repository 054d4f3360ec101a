/*
 * Drives a real window with SDL events and checks what reaches the screen, the input queue and the
 * state of the app. A test pushes its events into SDL's queue, and PlayOn adds a quit event behind
 * them, so Play returns after it has handled the others. The results are then read from the shared
 * objects Screen, InputQueue and AppState.
 */
#include <SDL.h>
#include <gtest/gtest.h>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/picture/Renderer.h"
#include "engine/run/AppState.h"
#include "engine/screen/RawInput.h"
#include "engine/screen/Screen.h"
#include "engine/screen/Window.h"
#include "tests/pictures/HiddenWindow.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class WindowTest : public testing::Test {
protected:
    void SetUp() override {
        // A skip in SetUp also skips the body of the test, so the tests can use `window` without
        // checking that it exists.
        if (!driver.renderer)
            GTEST_SKIP() << "no graphics here";
        window.emplace(*stage.app, "Test", 400, 200);
    }

    static void Send(SDL_Event event) { SDL_PushEvent(&event); }
    static SDL_Event Finger(Uint32 type, SDL_FingerID finger, float x, float y) {
        SDL_Event event{};
        event.type = type;
        event.tfinger.fingerId = finger;
        event.tfinger.x = x;
        event.tfinger.y = y;
        return event;
    }
    static SDL_Event OfWindow(Uint8 what) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = what;
        return event;
    }
    // Runs the game until it has read all events that were sent.
    AppState::Ending PlayOn() {
        SDL_Event quit{};
        quit.type = SDL_QUIT;
        Send(quit);
        return window->Play();
    }

    tests::HiddenWindow driver{8, 8};  // keeps the graphics driver loaded; otherwise each window would load it again
    Stage stage;
    std::optional<Window> window;
};

TEST_F(WindowTest, GivesTheScreenItsSizeAndARenderer) {
    ASSERT_TRUE(Renderer::Now());
    EXPECT_EQ(Screen::Get().width, 400);
    EXPECT_EQ(Screen::Get().Facing(), Orientation::Landscape);
    std::vector<int> widths;
    Screen::Get().onChanged.Connect(nullptr, [&] { widths.push_back(Screen::Get().width); });
    Screen::Get().Resize(300, 500);
    PlayOn();
    EXPECT_EQ(Screen::Get().Facing(), Orientation::Portrait);
    // Width and height both change, but only one signal may come.
    EXPECT_EQ(widths, std::vector{300});
    window.reset();
    EXPECT_FALSE(Renderer::Now());
}

TEST_F(WindowTest, ShrinksToTheDesktopAndKeepsItsProportions) {
    SDL_Rect desktop;
    ASSERT_EQ(SDL_GetDisplayUsableBounds(0, &desktop), 0);
    window.reset();
    // Twice as wide as the desktop and just as high, so the width decides. Both sides are halved,
    // and the height ends at half the desktop's.
    window.emplace(*stage.app, "Test", desktop.w * 2, desktop.h);
    EXPECT_EQ(Screen::Get().width, desktop.w);
    EXPECT_EQ(Screen::Get().height, desktop.h / 2);
}

TEST_F(WindowTest, KeepsALockedOrientation) {
    Screen& screen = Screen::Get();
    screen.Lock(Orientation::Landscape);
    // 300 by 500 would be portrait. The lock keeps the facing, while the width still follows the
    // window.
    screen.Resize(300, 500);
    PlayOn();
    EXPECT_EQ(screen.Facing(), Orientation::Landscape);
    EXPECT_EQ(screen.width, 300);
}

TEST_F(WindowTest, GivesEachFingerTheLowestFreeNumber) {
    // Finger 70001 becomes pointer 0 and 70002 becomes 1. After the first is lifted, 70003 gets
    // the free 0, while 70002 keeps its 1.
    Send(Finger(SDL_FINGERDOWN, 70001, 0.25f, 0.25f));
    Send(Finger(SDL_FINGERDOWN, 70002, 0.5f, 1));
    Send(Finger(SDL_FINGERUP, 70001, 0.25f, 0.25f));
    Send(Finger(SDL_FINGERMOTION, 70002, 0.75f, 1));
    Send(Finger(SDL_FINGERDOWN, 70003, 0, 0));
    PlayOn();
    std::string seen;
    for (const RawInput& input : InputQueue::Get().Take())
        seen += std::to_string(static_cast<int>(input.kind)) + ":" + std::to_string(input.pointer) + "@" +
                std::to_string(static_cast<int>(input.position.x)) + "," +
                std::to_string(static_cast<int>(input.position.y)) + " ";
    // SDL gives fractions measured from the top, the queue holds pixels measured from the bottom.
    // On 400 by 200, the place 0.25, 0.25 becomes x = 100 and y = 200 - 50 = 150.
    EXPECT_EQ(seen, "0:0@100,150 0:1@200,0 2:0@100,150 1:1@300,0 0:0@0,200 ");
}

TEST_F(WindowTest, InTheBackgroundNoFrameRuns) {
    int frames = 0;
    std::string heard;
    const Subscription counting = stage.app->Every(Phase::Update, [&] { ++frames; });
    AppState& state = AppState::Get();
    state.onPause.Connect(nullptr, [&](bool on) { heard += on ? "pause " : "back "; });
    state.onQuit.Connect(nullptr, [&] { heard += "quit"; });
    Send(OfWindow(SDL_WINDOWEVENT_FOCUS_LOST));  // losing the focus doesn't pause the game
    Send(OfWindow(SDL_WINDOWEVENT_MINIMIZED));
    Send(OfWindow(SDL_WINDOWEVENT_RESTORED));
    // The game is in the background again when the quit event comes, and must still end. The short
    // return before it brings no frame either.
    Send(OfWindow(SDL_WINDOWEVENT_MINIMIZED));
    PlayOn();
    EXPECT_EQ(heard, "pause back pause quit");
    EXPECT_EQ(frames, 0);
}

}  // namespace
}  // namespace engine
