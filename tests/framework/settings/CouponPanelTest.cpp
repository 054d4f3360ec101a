/*
 * Drives the coupon panel in a running game with a scripted clipboard, a finger and a screen
 * keyboard, while the local backend decides which codes are good. Open sets up the clipboard, the
 * receiver of bonuses and the one good code before it shows the panel. The data of a good code
 * then reach the Giver, and the tests read the rest from visible texts or, for the layout, from
 * the panel's corners.
 */
#include <nlohmann/json.hpp>

#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/phone/PhoneScript.h"
#include "engine/screen/Screen.h"
#include "engine/widgets/ScreenKeyboard.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/QNGC.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/settings/CouponPanel.h"
#include "framework/uikit/Window.h"
#include "services/Backend.h"
#include "services/LocalService.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

// Appends the data of each applied code to one string, so a code that is applied twice shows up as
// doubled text.
class Giver : public ICodesAdapter {
public:
    bool RequiresRestart(const BonusCode&) override { return false; }
    BonusData ApplyCode(const BonusCode& code) override {
        given += code.Data.dump();
        return {};
    }

    std::string given;
};

class CouponPanelTest : public StartedGame {
public:
    void Open(const std::string& clipboard) {
        // The answer must be queued before the panel opens, because the panel fills its field from
        // the clipboard without a tap on Paste.
        engine::PhoneScript().Next("device/clipboard", clipboard, 0);
        QNGC::Feature<ZELKFeature>()->SubscribeForBonusData(&giver);
        dynamic_cast<services::Backend&>(services::Local("backend")).codes["HARVEST-2"] = {{"gold", 5}};
        QNGC::Feature<ScreensFeature>()->CoreScreensSystem().OpenCouponPanel();
        stage.Advance(engine::Seconds(0.5f));
    }
    std::string Typed() const { return TextOf("Field/Input"); }
    bool IsWrong() const { return !TextOf("Wrong/Text").empty(); }

    Giver giver;
};

TEST_F(CouponPanelTest, ACodeIsSentOnceAndAGoodOneClosesThePanel) {
    Open("https://castles.example/?code=HARVEST-3 \n");
    Tap("Coupon/Panel/Content/Apply");
    EXPECT_TRUE(IsWrong()) << "the backend does not know it";
    // The blank and the line break at the end are gone, but the link around the code stays as it
    // was.
    EXPECT_EQ(Typed(), "https://castles.example/?code=HARVEST-3");
    Tap("Field/Input");
    // Backspace removes the 3, so the link now ends in HARVEST-2 and a blank, which must not spoil
    // the code.
    engine::Finger(*stage.app).Key("Backspace");
    engine::Finger(*stage.app).Type("2 ");
    stage.Frames(2);
    EXPECT_FALSE(IsWrong()) << "typing begins anew";
    // Taps with the finger itself, because the fixture's Tap would let half a second pass before
    // the second tap.
    engine::Finger(*stage.app).Tap("Coupon/Panel/Content/Apply");
    engine::Finger(*stage.app).Tap("Coupon/Panel/Content/Apply");
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(giver.given, R"({"gold":5})") << "only once";
    EXPECT_EQ(TextOf("Coupon/Panel/Ribbon/Title"), "");
}

TEST_F(CouponPanelTest, ACodeIsNotCalledWrongWhenTheServiceFails) {
    // 503 and 429 say nothing about the code, so the player shall try again. Only 404 means that
    // the backend doesn't know it.
    const struct {
        engine::Json answer;
        std::string text;
    } cases[] = {{{{"$status", 503}}, "No connection. Try the code again later."},
                 {{{"$status", 429}}, "No connection. Try the code again later."},
                 {{{"$status", 404}}, "This code opens no gate."}};
    Open("HARVEST-2");
    const auto& typed = *engine::Scenes::Get().FindObject("Coupon/Panel/Content/Field/Input/Text")->Get<engine::Text>();
    // A copy of the color before the first answer, whereas typed is a reference and shows the
    // current one.
    const engine::Color ink = typed.color;
    for (const auto& [answer, text] : cases) {
        services::Local("backend").script.Next("code/use", answer);
        Tap("Coupon/Panel/Content/Apply");
        EXPECT_EQ(TextOf("Wrong/Text"), text) << answer.dump();
        EXPECT_TRUE(typed.color == ink) << "he can still read it";
    }
    // No answer is scripted for this tap, so the backend looks the code up itself and finds it.
    Tap("Coupon/Panel/Content/Apply");
    EXPECT_EQ(giver.given, R"({"gold":5})") << "it was good all the time";
}

TEST_F(CouponPanelTest, TextThatIsNoCodeIsNotSent) {
    // Unsuitable text is passed over silently when the panel opens, but is called wrong when the
    // player pastes it himself.
    Open("my shopping list");
    EXPECT_EQ(Typed(), "");
    EXPECT_FALSE(IsWrong());
    Tap("Field/Paste");
    EXPECT_TRUE(IsWrong());
    Tap("Coupon/Panel/Content/Apply");
    EXPECT_EQ(giver.given, "");
    PressBack();
    EXPECT_EQ(TextOf("Coupon/Panel/Ribbon/Title"), "");
}

TEST_F(CouponPanelTest, InPortraitThePanelFillsTheWidthAboveTheKeyboard) {
    engine::Screen::Get().Resize(750, 1334);
    stage.Frames(3);
    Open("");
    const engine::UiRect& panel = *Window::Of(*engine::Scenes::Get().Find<CouponPanel>())->panel;
    // The panel's lower left and upper right corners, in pixels.
    const auto seen = [&] { return std::pair(panel.Corners()[0], panel.Corners()[2]); };
    // 92 percent of 750 pixels are 690.
    EXPECT_NEAR(seen().second.x - seen().first.x, 750 * 0.92f, 1);
    const float resting = seen().first.y;
    auto& keyboard = engine::ScreenKeyboard::Get();
    keyboard.visible = true;
    keyboard.height = 600;
    stage.Advance(engine::Seconds(0.5f));
    // The lower edge rests on the keyboard's upper edge at 600 pixels, and returns to its former
    // height when the keyboard goes.
    EXPECT_NEAR(seen().first.y, 600, 1);
    keyboard.visible = false;
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_NEAR(seen().first.y, resting, 1);
    engine::Screen::Get().Resize(1334, 750);
    stage.Advance(engine::Seconds(0.5f));
    // In landscape the width is 640 pixels, not 92 percent of 1334, which would be about 1227.
    EXPECT_NEAR(seen().second.x - seen().first.x, 640, 1);
}

}  // namespace
}  // namespace framework
