#include "engine/objects/Object.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/start/SceneLoader.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class SceneLoaderTest : public framework::StartedGame {
public:
    std::string Shown() const {
        stage.app->MakeCurrent();
        std::string shown;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            for (const char* loader : {"Full", "Simple"})
                if (widget.path.starts_with(std::string("Interface/Loaders/") + loader) && !shown.ends_with(loader))
                    shown += loader;
        return shown;
    }
    SceneLoader& Loader() const { return SceneLoader::Get(); }
    void Wait() { stage.Advance(engine::Seconds(0.5f)); }
};

TEST_F(SceneLoaderTest, ShowsOneLoadingScreenUntilItsConditionHolds) {
    bool isOld = false, isNew = false;
    Loader().ShowLoader(LoaderType::None, [] { return true; });
    EXPECT_EQ(Shown(), "");
    Loader().ShowLoader(LoaderType::Full, [&] { return isOld; });
    Loader().ShowLoader(LoaderType::Full, [&] { return isNew; });
    isOld = true;
    Wait();
    EXPECT_EQ(Shown(), "Full") << "the new condition counts";
    Loader().HideLoader(LoaderType::Simple);
    Wait();
    EXPECT_EQ(Shown(), "Full");
    isNew = true;
    Wait();
    EXPECT_EQ(Shown(), "");

    Loader().ShowLoader(LoaderType::Full);
    Loader().ShowLoader(LoaderType::Simple);
    Wait();
    EXPECT_EQ(Shown(), "Simple");
    Loader().HideLoader();
    Wait();
    EXPECT_EQ(Shown(), "");
}

TEST_F(SceneLoaderTest, TheBackKeyDoesNothingDuringALoadingScreen) {
    const auto isAsked = [this] { return !TextOf("YesNo/Panel/Ribbon/Title").empty(); };
    Loader().ShowLoader(LoaderType::Simple);
    PressBack();
    EXPECT_FALSE(isAsked());
    Loader().HideLoader();
    PressBack();
    EXPECT_TRUE(isAsked());
    PressBack();
    BattleManager::Get().StartBattle(BattleSettings::OfCampaign(0));
    stage.Frames(3);
    engine::Finger(*stage.app).Key("Back");
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    stage.Advance(engine::Seconds(1));
    EXPECT_FALSE(isAsked());
}

TEST_F(SceneLoaderTest, AMainSceneReplacesTheActiveOne) {
    Loader().LoadSceneAdditive("Gallery", LoaderType::Simple);
    EXPECT_FALSE(Loader().SceneLoaded("Gallery"));
    Wait();
    EXPECT_TRUE(Loader().SceneLoaded("Gallery") && Loader().SceneLoaded("MenuScene"));
    EXPECT_EQ(Shown(), "");
    Loader().UnloadAllAdditiveScenes();
    Wait();
    EXPECT_FALSE(Loader().SceneLoaded("Gallery"));
    Loader().UnloadScene("Gallery");
    EXPECT_EQ(stage.TakeErrors().size(), 1u);

    Loader().LoadSceneMain("Gallery", LoadMode::Main);
    Wait();
    EXPECT_TRUE(Loader().SceneLoaded("Gallery"));
    EXPECT_FALSE(Loader().SceneLoaded("MenuScene"));
}

}  // namespace
}  // namespace game
