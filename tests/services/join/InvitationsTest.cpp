#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>
#include <map>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/Secrets.h"
#include "services/join/Invitations.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

TEST(InvitationsTest, AreReadWholeAndKeptForTheNextStart) {
    engine::TestRun run;
    run.singles.Put(
        std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
    const std::string home = "myhome.example:8090",
                      word = remote::Invitation{{{"clans", "a+/?"}}, "", "sha256//x="}.Word(),
                      unsealed = remote::Invitation{{{"clans", "a"}}}.Word();
    EXPECT_EQ(word.find_first_of("+/= "), word.npos) << "it is pasted into a terminal";
    EXPECT_FALSE(InvitationTo("127.0.0.1:8090", ""));
    EXPECT_EQ(InvitationTo("127.0.0.1:8090", unsealed)->keys.at("clans"), "a");
    for (const std::string& of : {home, std::string("127.example:8090")})
        for (const std::string& broken : {std::string(), word.substr(0, word.size() - 9), word.substr(9), unsealed})
            EXPECT_THROW(InvitationTo(of, broken), engine::Error) << of << broken;
    KeepInvitation(home, *InvitationTo(home, word), true);
    KeepInvitation(home, *InvitationTo(home, remote::Invitation{{}, "", "sha256//y="}.Word()), false);
    EXPECT_EQ(InvitationTo(home, "")->seal, "sha256//x=") << "the services of the newer invitation have never answered";
    const std::string greedy = remote::Invitation{{{"clans", "a"}, {"billing", "b"}, {"players", "c"}}, "", "s"}.Word();
    EXPECT_EQ(InvitationTo(home, greedy)->keys.size(), 1u) << "a game signs its purchases with a key of its own";
}

// Invitations contain keys, so they must not be written to the current folder, which others may read.
TEST(InvitationsTest, AreNotKeptWithoutAHomeFolder) {
    std::map<const char*, std::string> home;
    for (const char* name : {"HOME", "XDG_CONFIG_HOME"})
        if (const char* value = std::getenv(name)) {
            home[name] = value;
            unsetenv(name);
        }
    const std::filesystem::path before = std::filesystem::current_path();
    {
        const engine::TestRun run;
        std::filesystem::current_path(run.folder.Path());
        KeepInvitation("myhome.example:8090", {{{"clans", "a key"}}, "", "sha256//x="}, true);
        EXPECT_FALSE(std::filesystem::exists("invitations.json"));
        std::filesystem::current_path(before);
    }
    for (const auto& [name, value] : home)
        setenv(name, value.c_str(), 1);
}

// Older versions know services by a mark, newer ones by a seal. A mark that two seals claim belongs to neither.
TEST(InvitationsTest, EachSealKeepsTheMarkOfOlderGames) {
    engine::TestRun run;
    run.singles.Put(
        std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
    const auto keep = [](const std::string& address, const std::string& mark, const std::string& seal) {
        KeepInvitation(address, {{}, mark, seal}, true);
    };
    const auto markOf = [](const std::string& address, const std::string& seal) {
        return InvitationTo(address, remote::Invitation{{}, "aa", seal}.Word())->mark;
    };
    keep("old.example:1", "aa", "A");
    keep("named.like.a.player.alone:1", "", "B");
    EXPECT_EQ(markOf("new.example:1", "A"), "aa") << "they have moved";
    EXPECT_EQ(markOf("named.like.a.player.alone:1", "B"), "");
    EXPECT_EQ(markOf("stranger.example:1", "C"), "");
    keep("stranger.example:1", "aa", "C");
    EXPECT_EQ(markOf("old.example:1", "A") + markOf("stranger.example:1", "C"), "");
    keep("stranger.example:1", "127.0.0.1:8090", "C");
    EXPECT_EQ(markOf("stranger.example:1", "C"), "") << "only a castle may say that it was played there";
    for (const std::string mark : {"127.0.0.1:8091", "127.0.0.1:8092"}) {
        engine::Files::Replace(engine::Files::Get().Path(engine::Root::Data, "invitations.json"),
                               R"({"castle": ")" + remote::Invitation{{}, mark, "D"}.Word() + "\"}");
        EXPECT_EQ(markOf("home.example:1", "D"), mark) << "the last castle that was taken out of the services";
        keep("home.example:1", mark, "D");
    }
}

}  // namespace
}  // namespace services
