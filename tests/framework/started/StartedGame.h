#pragma once

#include <gtest/gtest.h>
#include <string>
#include <string_view>

#include "app/Classes.h"
#include "engine/objects/Scenes.h"
#include "engine/probe/Finger.h"
#include "engine/probe/VisibleWidgets.h"
#include "tests/stage/Stage.h"

namespace framework {

// The whole game, just started, with its menu open.
class StartedGame : public testing::Test {
public:
    static void SetUpTestSuite() { app::RegisterClasses(); }
    void SetUp() override { WaitForMenu(stage); }

    static void WaitForMenu(engine::Stage& stage) {
        ASSERT_TRUE(stage.Until([] { return engine::Scenes::Get().Named("MenuScene") != nullptr; }));
        stage.Advance(engine::Seconds(0.5f));  // until the loading screen has faded out
    }
    void Tap(std::string_view path) {
        engine::Finger(*stage.app).Tap(path);
        stage.Advance(engine::Seconds(0.5f));
    }
    void PressBack() {
        engine::Finger(*stage.app).Key("Back");
        stage.Advance(engine::Seconds(0.5f));
    }
    void EmptyChests() {  // as a player who looks at everything in his open chests
        stage.Advance(engine::Seconds(2));
        while (!TextOf("ChestOpening/Continue/Title").empty()) {
            Tap("ChestOpening/Continue");
            stage.Advance(engine::Seconds(2));
        }
    }
    static std::string TextOf(const engine::Stage& stage, std::string_view end) {  // empty if no such text is visible
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.ends_with(end))
                return widget.text;
        return {};
    }
    std::string TextOf(std::string_view end) const { return TextOf(stage, end); }

    engine::Stage stage{{.scene = "Start"}};
};

}  // namespace framework
