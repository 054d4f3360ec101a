#include "framework/core/QNGC.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

class RegistrationTest : public StartedGame {};

TEST_F(RegistrationTest, ATooShortNameCanBeContinued) {
    QNGC::Feature<ScreensFeature>()->CoreScreensSystem().OpenRegistration(nullptr);
    stage.Advance(engine::Seconds(1));
    const auto write = [this](std::string_view letters, bool isDone) {
        engine::Finger finger(*stage.app);
        finger.Type(letters);
        if (isDone)
            finger.Key("Enter");
        stage.Frames(2);
    };
    write("A", true);
    EXPECT_EQ(TextOf("Name/Error"), "At least 3 letters, please");
    write("n", false);
    Tap("Save/OkGrey");
    EXPECT_EQ(TextOf("Name/Error"), "At least 3 letters, please");
    write("na", true);
    EXPECT_EQ(TextOf("Name/Error"), "");
    write("b", false);
    EXPECT_EQ(TextOf("Name/Field/Text"), "Anna") << "the field has lost the focus";
}

}  // namespace
}  // namespace framework
