#include <nlohmann/json.hpp>

#include "engine/phone/PhoneScript.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/QNGC.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/settings/CouponPanel.h"
#include "services/Backend.h"
#include "services/LocalService.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

// Grants whatever a code brings.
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
    Open("https://castles.example/?code=HARVEST-3");
    Tap("Coupon/Panel/Content/Apply");
    EXPECT_TRUE(IsWrong()) << "the backend does not know it";
    EXPECT_EQ(Typed(), "https://castles.example/?code=HARVEST-3");
    Tap("Field/Input");
    engine::Finger(*stage.app).Key("Backspace");
    engine::Finger(*stage.app).Type("2");
    stage.Frames(2);
    EXPECT_FALSE(IsWrong()) << "typing begins anew";
    engine::Finger(*stage.app).Tap("Coupon/Panel/Content/Apply");
    engine::Finger(*stage.app).Tap("Coupon/Panel/Content/Apply");
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(giver.given, R"({"gold":5})") << "only once";
    EXPECT_EQ(TextOf("Coupon/Panel/Ribbon/Title"), "");
}

TEST_F(CouponPanelTest, WhatIsNoCodeNeverLeavesTheDevice) {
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

}  // namespace
}  // namespace framework
