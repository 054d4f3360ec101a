/*
 * Lists in order what a start reports about the installation and the phone. The first start has to
 * give both, a start after a restart only the phone.
 */
#include <nlohmann/json.hpp>

#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using StartReportTest = StartedGame;

TEST_F(StartReportTest, AnInstallationIsReportedOnceAndThePhoneAtEachStart) {
    const auto told = [&] {
        stage.Away(engine::Seconds(1));  // the player's profile is sent when he leaves
        std::string all;
        // A report about the phone is recognised by the text "graphics_type" in its data. Other
        // calls are passed over.
        for (const engine::Json& call : engine::PhoneScript().calls)
            if (call["call"] == "profile/report" && call["data"].dump().find("graphics_type") != std::string::npos)
                all += "phone ";
            else if (call["call"] == "profile/send" && call["event"] == "Post install")
                all += "install ";
        return all;
    };
    EXPECT_EQ(told(), "install phone ");
    engine::AppState::Get().Quit();
    stage.Frames();
    stage.Restart();
    WaitForMenu(stage);
    EXPECT_EQ(told(), "phone ");
}

}  // namespace
}  // namespace framework
