/*
 * Checks what the game's start reports through the phone: a first start brings an install event
 * and then a report on the phone, a restart only the latter.
 */
#include <nlohmann/json.hpp>

#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using StartReportTest = StartedGame;

TEST_F(StartReportTest, AnInstallationIsToldOnceAndItsPhoneWithEachStart) {
    const auto told = [] {
        engine::AppState::Get().Quit();  // who the player is, is told when he goes
        std::string all;
        // The words follow the order of the calls, so the comparison also checks that the install
        // event comes first.
        for (const engine::Json& call : engine::PhoneScript().calls)
            if (call["call"] == "profile/report" && call["data"].dump().contains("graphics_type"))
                all += "phone ";
            else if (call["call"] == "profile/send" && call["event"] == "Post install")
                all += "install ";
        return all;
    };
    EXPECT_EQ(told(), "install phone ");
    stage.Frames();
    stage.Restart();
    WaitForMenu(stage);
    EXPECT_EQ(told(), "phone ");
}

}  // namespace
}  // namespace framework
