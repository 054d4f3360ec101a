/*
 * Checks that alerts in a started game come up one at a time, are answered once and then close,
 * and that short messages queue in a similar way. The tests hand alerts to the feature, let the
 * stage's time pass until they are on the screen, and then read texts and tap buttons by their
 * paths. Callbacks append to one string, so that a single comparison shows which alerts were
 * answered, how often and in which order.
 */
#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/phone/Notifications.h"
#include "engine/phone/PhoneScript.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AdditionalInformationAlert.h"
#include "framework/alerts/AdditionalInformationAlertController.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ClanPushAlert.h"
#include "framework/alerts/ErrorAlert.h"
#include "framework/alerts/PurchaseConfirmationAlert.h"
#include "framework/alerts/YesNoAlert.h"
#include "framework/alerts/toasts/NotificationsFeature.h"
#include "framework/backend/codes/BonusAlert.h"
#include "framework/core/QNGC.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

// Differs from its base only in its kind, so that a blocker can hold it back while ordinary error
// alerts pass.
class BadgeAlert : public ErrorAlert {
public:
    using ErrorAlert::ErrorAlert;
    AlertKinds Kind() const override { return AlertKinds::Badge; }
};

class AlertsFeatureTest : public StartedGame {
public:
    AlertsFeature& Alerts() const { return *QNGC::Feature<AlertsFeature>(); }
    // The callback keeps the bare pointer to the title and the fixture, so the title must outlive
    // the alert, as string literals do.
    template <class T = ErrorAlert>
    std::shared_ptr<Alert> Make(const char* title) {
        return std::make_shared<T>(
            title, "", "Ok", [this, title] { answered += title; }, 0);
    }
    // Empty when no alert with a ribbon is on the screen, which the tests use as the sign that
    // nothing is shown.
    std::string Title() const { return TextOf("Ribbon/Title"); }
    void Accept() { Tap("Buttons/Yes"); }

    std::string answered;
};

// All three are queued before any time passes, so they must come in the order in which they were
// added.
TEST_F(AlertsFeatureTest, ShowsOneAfterTheOther) {
    for (const char* title : {"A", "B", "C"})
        Alerts().AddAlert(Make(title));
    stage.Advance(engine::Seconds(0.5f));
    for (const char* title : {"A", "B", "C"}) {
        EXPECT_EQ(Title(), title);
        // The back button must neither close the alert nor call its callback, otherwise the next
        // title would be seen here.
        PressBack();
        EXPECT_EQ(Title(), title) << "an error must be answered";
        // Nothing waits between this tap and the next title, so Tap() has to let enough time pass
        // for the next alert to appear.
        Accept();
    }
    EXPECT_EQ(answered, "ABC");
    EXPECT_EQ(Title(), "");
    EXPECT_FALSE(Alerts().IsHasAnyAlert());
}

// A blocker is known by its owner. A second call with the same owner returns false and leaves the
// first kinds as they were.
TEST_F(AlertsFeatureTest, SkipsBlockedKindsOfAlerts) {
    EXPECT_TRUE(Alerts().AddBlocker(this, AlertKinds::Badge));
    EXPECT_FALSE(Alerts().AddBlocker(this, AlertKinds::Default)) << "its kinds stay";
    // Is first in the queue, but blocked, so "news" overtakes it instead of waiting behind it.
    Alerts().AddAlert(Make<BadgeAlert>("badge"));
    Alerts().AddAlert(Make("news"));
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(Title(), "news");
    // The badge alert may be shown from now on, but it has to wait until the open alert is
    // answered.
    Alerts().RemoveBlocker(this);
    stage.Frames(2);
    EXPECT_EQ(Title(), "news") << "one at a time";
    Accept();
    EXPECT_EQ(Title(), "badge");
    // A foreground alert does not wait for the open one. Two error alerts with equal paths are
    // then on the screen, so the tap below needs an index to choose between them.
    Alerts().AddForegroundAlert(Make("urgent"));
    stage.Advance(engine::Seconds(0.5f));
    Tap("Error/Panel/Buttons/Yes[1]");
    // The badge alert is still unanswered below, so its title is missing.
    EXPECT_EQ(answered, "newsurgent");
}

TEST_F(AlertsFeatureTest, EachQuestionIsAnsweredOnce) {
    // Answers are noted as the title with "+" for yes and "-" for no. The default onYes is an
    // empty Block that is called all the same, for instance for "B", so calling an empty one must
    // do nothing.
    const auto ask = [this](const char* title, foundation::Block<> onYes = {}) {
        return std::make_shared<YesNoAlert>(
            AlertType::Positive, title, "", "YES", "NO",
            [this, title, onYes] {
                answered += std::string(title) + "+";
                onYes();
            },
            [this, title] { answered += std::string(title) + "-"; });
    };
    // The game's clock stands still during the whole test, so alerts must open and close without
    // it.
    const engine::Referable pause;
    engine::Clock::Get().Hold(pause);
    // "B" is added only when "A" is answered, and by then "C" is already waiting. The order is
    // therefore A, C, B.
    Alerts().AddAlert(ask("A", [&] { Alerts().AddAlert(ask("B")); }));
    Alerts().AddAlert(ask("C"));
    stage.Advance(engine::Seconds(0.5f));
    // The finger is used directly, so that its second touch follows the first at once, while "A"
    // is still closing.
    engine::Finger finger(*stage.app);
    finger.Tap("Buttons/Yes");
    finger.Press({900, 300});
    finger.Release();
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(answered, "A+") << "it is on its way out and hears nothing more";
    EXPECT_EQ(Title(), "C");
    engine::Scenes::Get().Load("MenuScene");
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(Title(), "C") << "the scene below does not matter";
    // Hiding neither answers "C" nor drops it. The same alert comes back after ShowAlerts(), not
    // "B".
    Alerts().HideAlerts();
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(Title(), "") << "and no other takes its place";
    Alerts().ShowAlerts();
    stage.Frames(2);
    EXPECT_EQ(Title(), "C");
    // A question, unlike an error, can be left with the back button, which counts as no. That
    // gives "C-", and the tap on "B" then adds "B+".
    PressBack();
    Tap("Buttons/Yes");
    EXPECT_EQ(answered, "A+C-B+");
    EXPECT_FALSE(Alerts().IsHasAnyAlert());
}

TEST_F(AlertsFeatureTest, EveryKindOfAlertIsShownAndCloses) {
    BonusData gold;
    gold.Currency = 500;
    // A row names the text to read, the button that closes the alert and what its callbacks append
    // by then. Prices show the short form of numbers: 250 stays as it is and 12,500 becomes
    // "12.5k".
    const struct {
        std::shared_ptr<Alert> alert;
        const char* path;
        const char* text;
        const char* way;
        const char* expected;
    } cases[] = {
        {std::make_shared<AdditionalInformationAlert>(), "Information/Panel/Text",
         "Castles is a game about gold, walls and friends. Made by a small team that still plays it every evening.",
         "Information/Panel/Close", ""},
        {std::make_shared<PurchaseConfirmationAlert>(
             250, [this] { answered += "bought"; }, [this](auto...) { answered += "left"; }),
         "Price/Amount", "250", "Buttons/Buy", "bought"},
        {std::make_shared<PurchaseConfirmationAlert>(
             12'500, [this] { answered += "bought"; }, [this](auto...) { answered += "left"; }),
         "Price/Amount", "12.5k", "Buttons/No", "left"},
        {std::make_shared<BonusAlert>(gold), "Content/Gold/Amount", "500", "Panel/Take", ""},
        {std::make_shared<BonusRestartAlert>(), "Ribbon/Title", "One more step", "Buttons/Yes", ""},
        {std::make_shared<ClanPushDescriptionAlert>(), "Ribbon/Title", "Clan news", "Buttons/Yes", ""},
        {std::make_shared<ClanPushAlert>(), "Push/Title", "Notifications", "Panel/Close", ""},
    };
    // The rows share one game, so each alert must be gone after its tap, or the next one would not
    // be shown.
    for (const auto& c : cases) {
        answered.clear();
        Alerts().AddAlert(c.alert);
        stage.Advance(engine::Seconds(0.5f));
        EXPECT_EQ(TextOf(c.path), c.text);
        Tap(c.way);
        EXPECT_EQ(answered, c.expected) << c.path;
        EXPECT_FALSE(Alerts().IsHasAnyAlert()) << c.path;
    }
}

TEST_F(AlertsFeatureTest, TheRestoreButtonRestoresPurchases) {
    Alerts().AddAlert(std::make_shared<AdditionalInformationAlert>());
    stage.Advance(engine::Seconds(0.5f));
    // Can only be found once the alert is on the screen, hence the waiting before.
    auto* information = engine::Scenes::Get().Find<AdditionalInformationAlertController>();
    // Switched on by hand, so the test doesn't depend on whether the alert shows the button by
    // itself.
    information->restorePurchasesButton->Owner()->SetActive(true);
    stage.Frames(2);
    // The second round proves that the button not only looks enabled again, but also works.
    for (int times = 0; times < 2; ++times) {
        Tap("Panel/Restore");
        EXPECT_FALSE(information->restorePurchasesButton->Interactable());
        stage.Advance(engine::Seconds(3));
        EXPECT_TRUE(information->restorePurchasesButton->Interactable());
    }
}

TEST_F(AlertsFeatureTest, TappingTheRowAsksThePhoneToAllowNotifications) {
    // Also false when no such toggle is visible, so the checks for true are the ones that prove
    // the row is there.
    const auto isOn = [this] {
        const std::vector<engine::Widget> seen = engine::VisibleWidgets(*stage.app);
        return std::any_of(seen.begin(), seen.end(), [](const engine::Widget& widget) {
            return widget.path.ends_with("End/Toggle") && widget.on;
        });
    };
    // The phone is set to refuse, and is asked once before the alert opens, so the alert meets a
    // permission that was already denied.
    engine::PhoneScript().Next("notifications/permission", false, 3);
    engine::Notifications::Get().AskPermission(false, [](bool) {});
    Alerts().AddAlert(std::make_shared<ClanPushAlert>());
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_FALSE(isOn());
    // The toggle goes on with the tap, before the phone has allowed anything. Only the return to
    // the game corrects it.
    Tap("Panel/Push");
    EXPECT_TRUE(isOn());
    stage.Away(engine::Seconds(5));  // the player is in the phone's settings, but allows nothing
    stage.Advance(engine::Seconds(1));
    EXPECT_FALSE(isOn());
    Tap("Panel/Push");
}

class ToastsTest : public StartedGame {
public:
    void Show(const char* text, NotificationType type = NotificationType::Warning) const {
        QNGC::Feature<NotificationsFeature>()->ShowNotification({type, text});
    }
    // Advances the time first, so successive calls add up: a title is read at the sum of all the
    // seconds so far.
    std::string After(float seconds) {
        stage.Advance(engine::Seconds(seconds));
        return TextOf("Toast/Title");
    }
};

// At 1.9 seconds the first message is still there, and at 2.6 the second has replaced it. Asking
// for it again at 2.6 starts its time anew, so it is still there at 4.7 and gone at 5.7. Nothing
// follows until 8.7, so the three equal requests became one.
TEST_F(ToastsTest, ShortMessagesComeOneAfterTheOther) {
    const engine::Referable pause;
    engine::Clock::Get().Hold(pause);
    Show("No connection");
    for (int i = 0; i < 3; ++i)
        Show("Not enough gold");
    EXPECT_EQ(After(1.9f), "No connection");
    EXPECT_EQ(After(0.7f), "Not enough gold");
    Show("Not enough gold");
    EXPECT_EQ(After(2.1f), "Not enough gold") << "asked for again, it stays as long as a new one";
    EXPECT_EQ(After(1), "");
    EXPECT_EQ(After(3), "") << "equal ones never wait twice";
}

}  // namespace
}  // namespace framework
