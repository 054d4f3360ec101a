#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ErrorAlert.h"
#include "framework/core/QNGC.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

class BadgeAlert : public ErrorAlert {
public:
    using ErrorAlert::ErrorAlert;
    AlertKinds Kind() const override { return AlertKinds::Badge; }
};

class AlertsFeatureTest : public StartedGame {
public:
    AlertsFeature& Alerts() const { return *QNGC::Feature<AlertsFeature>(); }
    template <class T = ErrorAlert>
    std::shared_ptr<Alert> Make(const char* title) {
        return std::make_shared<T>(
            title, "", "Ok", [this, title] { answered += title; }, 0);
    }
    std::string Title() const { return TextOf("Ribbon/Title"); }
    void Accept() { Tap("Buttons/Yes"); }

    std::string answered;
};

TEST_F(AlertsFeatureTest, ShowsOneAfterTheOther) {
    for (const char* title : {"A", "B", "C"})
        Alerts().AddAlert(Make(title));
    stage.Advance(engine::Seconds(0.5f));
    for (const char* title : {"A", "B", "C"}) {
        EXPECT_EQ(Title(), title);
        PressBack();
        EXPECT_EQ(Title(), title) << "an error must be answered";
        Accept();
    }
    EXPECT_EQ(answered, "ABC");
    EXPECT_EQ(Title(), "");
    EXPECT_FALSE(Alerts().IsHasAnyAlert());
}

TEST_F(AlertsFeatureTest, PassesOverWhatIsBlocked) {
    EXPECT_TRUE(Alerts().AddBlocker(this, AlertKinds::Badge));
    EXPECT_FALSE(Alerts().AddBlocker(this, AlertKinds::Default)) << "its kinds stay";
    Alerts().AddAlert(Make<BadgeAlert>("badge"));
    Alerts().AddAlert(Make("news"));
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(Title(), "news");
    Alerts().RemoveBlocker(this);
    stage.Frames(2);
    EXPECT_EQ(Title(), "news") << "one at a time";
    Accept();
    EXPECT_EQ(Title(), "badge");
    Alerts().AddForegroundAlert(Make("urgent"));
    stage.Advance(engine::Seconds(0.5f));
    Tap("Error/Panel/Buttons/Yes[1]");
    EXPECT_EQ(answered, "newsurgent");
}

}  // namespace
}  // namespace framework
