#include <gmock/gmock.h>
#include <utility>

#include "engine/sound/Mixer.h"
#include "framework/uikit/Window.h"
#include "game/arena/ArenaManager.h"
#include "game/battle/net/PhotonManager.h"
#include "game/common/SoundFamily.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class InterfaceSoundsTest : public framework::StartedGame {
protected:
    std::string HeardAt(std::string_view path) {
        engine::Mixer::Get().heard.clear();
        Tap(path);
        std::string names;
        for (const std::string& name : std::exchange(engine::Mixer::Get().heard, {}))
            names += std::string(SoundFamily::NameOf(name)) + " ";
        return names;
    }
};

TEST_F(InterfaceSoundsTest, EachTapMakesItsSound) {
    EXPECT_EQ(HeardAt("Menu/Settings"), "ui_press ui_open ");
    EXPECT_EQ(HeardAt("Vibration/End/Toggle"), "ui_toggle_on ");
    EXPECT_EQ(HeardAt("Vibration/End/Toggle"), "ui_toggle_off ");
    EXPECT_EQ(HeardAt("Panel/Close"), "ui_press ui_close ");
    framework::Window::Open("houses/GoldMine");
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_TRUE(HeardAt("Panel/Content/Buttons/Collect").starts_with("ui_press coins coin ")) << "it is full";
    Tap("Panel/Close");
    EXPECT_EQ(HeardAt("Menu/Books"), "ui_press ui_open ");
    EXPECT_EQ(HeardAt("PerkRow/Upgrade[0]"), "ui_press ui_refused ") << "a new player has learned nothing yet";
}

TEST_F(InterfaceSoundsTest, TheMenusMusicReturnsWhenASearchIsCancelled) {
    framework::Register(stage);
    ASSERT_TRUE(stage.Until([] { return PhotonManager::Get().InLobby(); }));
    engine::Mixer& mixer = engine::Mixer::Get();
    mixer.heard.clear();
    ArenaManager::Get().StartBattle();
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_THAT(mixer.heard, testing::Contains("search"));
    mixer.heard.clear();
    Tap("FindEnemy/Cancel");
    EXPECT_THAT(mixer.heard, testing::Contains("menu"));
}

}  // namespace
}  // namespace game
