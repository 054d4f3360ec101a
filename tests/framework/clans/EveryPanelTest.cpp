#include <functional>

#include "framework/clans/chat/GlobalChat.h"
#include "framework/screens/FragmentsSystem.h"
#include "tests/framework/clans/InClans.h"

namespace framework {
namespace {

class EveryPanelTest : public InClans, public testing::WithParamInterface<engine::Json> {
public:
    // All services that the clans ask, from now on.
    static void Answer(const engine::Json& way) {
        for (const char* name : {"clans", "game", "referrals"}) {
            services::LocalService& service = services::Local(name);
            for (const auto& [path, blank] : service.Blanks())
                service.script.Next(path, way, 0);
        }
    }
    std::string Title() const { return TextOf("Clans/TopStrip/Title"); }
    static FragmentsSystem& Pages() { return *Screens().ClanPanels.OpenedPanels().front()->FragmentsSystem(); }
};

TEST_P(EveryPanelTest, OpensAtOnceAndCanBeLeftWhateverTheServiceDoes) {
    Join(ClanRole::Administrator);
    Core().Modules.Get<GlobalChat>()->SetIntroduced();
    const auto tab = [this](const char* name) {
        return [this, name] { engine::Finger(*stage.app).Tap(std::string("Side/") + name); };
    };
    const struct {
        std::string title;
        std::function<void()> open;
    } panels[] = {{"Your clan", tab("Clan")},
                  {"World chat", tab("World")},
                  {"Top lists", tab("Tops")},
                  {"Invite friends", tab("Friends")},
                  {"You", tab("Player")},
                  {"Clan battle", tab("BattleCard")},
                  {"Your badges", [] { Pages().ShowPlayerBadges(); }},
                  {"Change the clan", [] { Pages().ShowClanEdit(Core().State.OwnClan()); }},
                  {"Ask the clan", [] { Pages().ShowResourceRequests(); }},
                  {"Presents", [] { Pages().ShowResourceTake(); }},
                  {"Help", [] { Pages().ShowSupport(); }},
                  {"Our games", [] { Pages().ShowGames(); }}};
    OpenClans();
    Wait(2);
    Answer(GetParam());
    for (const auto& one : panels) {
        SCOPED_TRACE(one.title);
        one.open();
        stage.Advance(engine::Seconds(0.1f));
        EXPECT_EQ(Title(), one.title);
        Wait(0.4f);
        PressBack();
        EXPECT_EQ(Title(), "Clan chat");
    }
    PressBack();
    EXPECT_FALSE(Screens().IsClansShowed());
    Wait(5);  // late answers find nobody
}

const engine::Json slow = {{"$delay", 3}}, failing = {{"$status", 500}}, silent = "silent";
INSTANTIATE_TEST_SUITE_P(Services, EveryPanelTest, testing::Values(slow, failing, silent));

}  // namespace
}  // namespace framework
