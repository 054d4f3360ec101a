#include <nlohmann/json.hpp>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/core/App.h"
#include "engine/data/JsonText.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/common/P.h"
#include "game/players/PlayerData.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using RatingControllerTest = framework::StartedGame;

TEST_F(RatingControllerTest, TheMenuShowsThePlayersCupsAndLeague) {
    const auto widget = engine::Template::Read(engine::ParseJson(R"({"name": "Me", "components": [
        {"type": "UiRect", "sizeDelta": [400, 400]}, {"type": "Image"}, {"type": "RatingControllerComponent"}],
        "children": [
            {"name": "Face", "components": [{"type": "UiRect"}, {"type": "Image"}]},
            {"name": "League", "components": [{"type": "UiRect"}, {"type": "Image"}, {"type": "AddressableSpriteView"}]},
            {"name": "Name", "components": [{"type": "UiRect"}, {"type": "Text", "text": "?"}]},
            {"name": "Rating", "components": [{"type": "UiRect"}, {"type": "Text", "text": "-"}]}]})",
                                                                 "Me"),
                                               "templates/Me");
    engine::Object* me = engine::Instantiate(&widget->Root(), engine::Scenes::Get().Find<engine::Canvas>()->Owner());
    auto& arena = *framework::QNGC::Feature<framework::PVPArenaFeature>();
    ASSERT_TRUE(stage.Until([&] { return arena.Active(); }));
    stage.Frames(3);
    const PlayerData& mine = *PlayerData::GetMyPlayerData();
    EXPECT_EQ(TextOf("Me/Rating"), "100");
    EXPECT_EQ(TextOf("Me/Name"), mine.Name);
    engine::TextTable::Get().SetLanguage("de", false);
    EXPECT_EQ(TextOf("Me/Name"), "Spieler") << "the settings lie over the menu";
    EXPECT_EQ(me->Child("Face")->Get<engine::Image>()->sprite, mine.GetAvatarSprite());

    const auto& league = *me->Child("League")->Get<engine::Image>();
    const auto before = league.sprite;
    engine::App::Get().Start([](framework::PVPArenaFeature& arena) -> engine::Task<> {
        co_await arena.EndBattleWithInfiniteEnergy(true, 125);
    }(arena));
    EXPECT_TRUE(stage.Until([&] { return league.sprite != before; }));
    EXPECT_EQ(TextOf("Me/Rating"), "125");

    framework::Register(stage, "Mira");
    Tap("Menu/Profile");
    EXPECT_TRUE(P::Get().Screens()->CoreScreensSystem().IsClansShowed());
}

}  // namespace
}  // namespace game
