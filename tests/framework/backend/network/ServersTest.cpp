/*
 * Sends commands through Servers to a guild service that runs inside the test, and checks both
 * ends of the exchange. A command describes its fields and its signature, the service checks the
 * key and hands the command to a handler, and the answer comes back to a callback some frames
 * later. Tests therefore set playerKey first and run the stage's frames before they look at a
 * result. The service's script replaces single answers and records the requests, which lets the
 * tests play failures and odd data.
 */
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "engine/data/JsonText.h"
#include "engine/data/Md5.h"
#include "engine/data/Secrets.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "framework/backend/network/Servers.h"
#include "services/LocalService.h"
#include "services/LocalServices.h"
#include "services/Table.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

using engine::Json;
using testing::ElementsAre;

// The order means that the key is made from the random text, the signed fields and then the
// secrets. Of the values in Servers' own, this service asks for "rev".
constexpr remote::Service guild{.name = "guild", .order = engine::KeyOrder::RandTextSecret, .own = "rev"};

struct Badge {
    void Describe(engine::Archive& archive) { archive("name", name)("stars", stars); }

    std::string name;
    int stars = 0;
};

struct Member {
    void Describe(engine::Archive& archive) { archive("id", id)("badges", badges)("look", look); }

    std::string id;
    std::vector<Badge> badges;
    Json look;
};

struct Join : remote::Command<guild, "guild/join", Member> {
    void Describe(remote::Form& form) {
        // These go in before the command's fields, so "guild_id" is overwritten below and "castle"
        // comes early in the request.
        form.ExtraFields(Json{{"castle", 3}, {"guild_id", "replaced"}, {"flags", {"red", "blue"}}});
        // A command may sign its fields before it adds them to the form.
        form.Sign(remote::Player(member.id), guildId, level, score, share.value_or(0));
        // The member and the lists are flattened into names such as member[badges][0][name], and a
        // true flag is sent as "1".
        form("member", member)("guild_id", guildId)("level", level)("share", share)("is_guest", isGuest)("gifts",
                                                                                                         gifts);
        form("score", score);
    }

    Member member;
    std::string guildId;
    std::int64_t level = 0;
    double score = 0;
    // An absent share is signed as 0.
    std::optional<double> share;
    bool isGuest = false;
    std::map<std::string, int> gifts;
};

struct KeepPicture : remote::Command<guild, "guild/picture", remote::Bytes> {
    void Describe(remote::Form& form) { form.File("picture", picture, "face.png", "image/png"); }

    std::string picture;
};

// Plays the server. A request that fails the key or time check is counted in script.calls but
// doesn't reach a handler, so heard holds just the accepted joins.
class Guild : public services::LocalService {
public:
    Guild() : LocalService(guild) { Answers(&Guild::Join, &Guild::Picture); }
    using LocalService::KeyOf;

    std::vector<framework::Join> heard;

private:
    Member Join(const framework::Join& ask) {
        heard.push_back(ask);
        return ask.member;
    }
    // Sends the picture back as it came, so a byte lost in either direction shows.
    remote::Bytes Picture(const KeepPicture& ask) { return {ask.picture}; }
};

class ServersTest : public testing::Test {
protected:
    // Sends the command. Returns "ok", or the error's code and reason.
    template <class C>
    std::string Ask(C command) {
        // Both callbacks append, so an answer that is reported twice reads "okok" and fails the
        // comparison.
        std::string told;
        Servers::Get().Ask(
            std::move(command), [&](const auto&) { told += "ok"; },
            [&](std::int64_t code, const std::string& why) { told += std::to_string(code) + " " + why; });
        EXPECT_EQ(told, "") << "the answer comes in a later frame";
        // Runs the request and its answer. The callbacks refer to told, so they have to be called
        // before this function returns.
        stage.Frames(2);
        return told;
    }
    // Brackets, quotes, an umlaut, "=" and "&" would each upset a form that isn't escaped
    // properly.
    static Join Newcomer() {
        Join join{.member = {.id = "p1", .badges = {{"old [friend]", 2}, {"ä=&", 3}}, .look = {{"hat", "\"red\""}}}};
        join.guildId = "g7";
        // 2^60 + 1 has no exact double, so a level that passes through one on its way comes out
        // changed.
        join.level = (std::int64_t{1} << 60) + 1;
        join.score = 12'000'000;
        join.share = 0.1;
        join.isGuest = true;
        join.gifts = {{"gold", 5}, {"wood", 6}};
        return join;
    }

    // Members are built in this order, so the stage stands before the service is added.
    engine::Stage stage;
    Guild& service = services::LocalServices::Get().Add<Guild>();
};

TEST_F(ServersTest, OnlySafeServerAddressesAreAccepted) {
    for (const char* address : {"", "http://guild.example", "local://other", "https://guild.example"})
        Servers::Get().SetAddress(guild, address);
    EXPECT_EQ(Servers::Get().addresses.at("guild"), "https://guild.example");
}

TEST_F(ServersTest, TheServiceReceivesWhatTheGameSends) {
    Servers::Get().playerKey = service.KeyOf("p1");
    Servers::Get().own = {{"rev", "1.2"}, {"udid", "secret"}};
    EXPECT_EQ(Ask(Newcomer()), "ok");
    ASSERT_EQ(service.heard.size(), 1u);
    const Join& heard = service.heard[0];
    EXPECT_EQ(heard.member.badges.at(1).name, "ä=&");
    EXPECT_EQ(heard.member.badges.at(1).stars, 3);
    EXPECT_EQ(heard.member.look, Json({{"hat", "\"red\""}}));
    EXPECT_EQ(heard.level, (std::int64_t{1} << 60) + 1);
    EXPECT_EQ(heard.share, 0.1);
    EXPECT_TRUE(heard.isGuest);
    EXPECT_THAT(heard.gifts, ElementsAre(std::pair("gold", 5), std::pair("wood", 6)));

    const Json& sent = service.script.calls.back();
    EXPECT_EQ(sent["member[badges][0][name]"], "old [friend]");
    // The signed text is joined without separators: "p1", "g7", the level, then score 12000000 and
    // share 0.1, which together read "120000000.1". The player's key and the service's secret
    // follow.
    EXPECT_EQ(sent["key"], engine::Md5(sent["rand_key"].get<std::string>() + "p1g7" + std::to_string(heard.level) +
                                       "120000000.1" + service.KeyOf("p1") + engine::Secrets::Get().Of("guild")));
    EXPECT_EQ(sent["rev"], "1.2");
    EXPECT_EQ(sent["is_guest"], "1");
    // Plain digits. The usual short form of a double would be 1.2e+07, and the signature has to
    // match the text that is sent.
    EXPECT_EQ(sent["score"], "12000000");
    EXPECT_EQ(sent["flags[1]"], "blue");
    EXPECT_EQ(sent["guild_id"], "g7") << "the command's own field counts";
    EXPECT_EQ(std::next(sent.begin()).key(), "castle") << "the game's come first";
    EXPECT_FALSE(sent.contains("udid")) << "nobody has asked for it";

    // The length is given because the text starts with a zero byte, where a C string would end.
    const std::string picture("\0\xff picture", 10);
    std::string back;
    Servers::Get().Ask(KeepPicture{.picture = picture}, [&](const remote::Bytes& file) { back = file.bytes; });
    stage.Frames(2);
    EXPECT_EQ(back, picture);
}

TEST_F(ServersTest, EachFailureIsReportedOnce) {
    Servers::Get().playerKey = "of somebody else";
    EXPECT_EQ(Ask(Newcomer()), "401 wrong key");
    Servers::Get().playerKey = service.KeyOf("p1");
    Join nowhere = Newcomer();
    nowhere.guildId.clear();
    // Forgets the refused request above, so that the check for an empty list speaks of this
    // command alone.
    service.script.calls.clear();
    EXPECT_EQ(Ask(nowhere), "-1 No required data");
    EXPECT_TRUE(service.script.calls.empty()) << "it was not even sent";

    // Each scripted answer stands next to the text that Ask returns for it. An answer without a
    // "response" fails even with error code 0, while an empty record is a valid Member. The
    // 100,000 open brackets would exhaust the stack of a parser that calls itself for each level.
    const struct {
        Json answer;
        const char* told;
    } cases[] = {
        {{{"error_code", 5}, {"error_message", "no"}, {"response", Json::object()}}, "5 no"},
        {{{"error_code", 0}}, "0 "},
        {{{"$status", 500}}, "500 HTTP status 500"},
        {{{"$body", "<html>"}}, "-1 responseData is null"},
        {{{"response", "soon"}}, "-1 Parse server answer error"},
        {{{"$body", std::string(100'000, '[')}}, "-1 responseData is null"},
        {{{"response", Json::object()}}, "ok"},
    };
    std::string log;
    // Declared after log, so it is gone before the text that it writes to.
    const engine::LogListener listener([&](engine::LogLevel, const std::string& line) { log += line; });
    for (const auto& c : cases) {
        service.script.Next("guild/join", c.answer);
        EXPECT_EQ(Ask(Newcomer()), c.told);
    }
    EXPECT_NE(log.find("guild/join: expected an object, found \"soon\""), log.npos) << log;
}

TEST_F(ServersTest, AnUnexpectedFieldDoesNotSpoilTheWholeAnswer) {
    Servers::Get().playerKey = service.KeyOf("p1");
    // Values are converted where they can be: 7 becomes "7", "3" becomes 3 and true becomes 1.
    // Others fall back to empty or 0, such as 1e300, which no int can hold. A list element that is
    // no record still gives an empty badge, but badges that are no list give none.
    const struct {
        Json badges;
        std::vector<std::pair<std::string, int>> read;
    } cases[] = {
        {{{{"name", 7}, {"stars", "3"}}, {{"name", {{"de", "alt"}}}, {"stars", true}}}, {{"7", 3}, {"", 1}}},
        {{{{"name", "old"}, {"stars", 1e300}}, {{"stars", "many"}}, "none"}, {{"old", 0}, {"", 0}, {"", 0}}},
        {{{"name", "no list"}}, {}},
        {false, {}},
    };
    for (const auto& c : cases) {
        service.script.Next("guild/join", {{"response", {{"badges", c.badges}, {"id", "p1"}}}});
        // Stays empty if the callback isn't called, which an empty Member couldn't tell apart.
        std::optional<Member> told;
        Servers::Get().Ask(Newcomer(), [&](const Member& member) { told = member; });
        stage.Frames(2);
        ASSERT_TRUE(told) << c.badges;
        EXPECT_EQ(told->id, "p1");
        std::vector<std::pair<std::string, int>> read;
        for (const Badge& badge : told->badges)
            read.emplace_back(badge.name, badge.stars);
        EXPECT_EQ(read, c.read) << c.badges;
    }
}

// A request is signed together with its time and valid for a minute, but many phones' clocks are wrong by more.
TEST_F(ServersTest, AWrongClockCostsOnlyOneMoreRequest) {
    Servers::Get().playerKey = service.KeyOf("p1");
    stage.utc -= 3'600;
    std::size_t told = 0;
    // The first command takes two requests, one refused and one repeated with the corrected time.
    // The second takes one, which makes three.
    for (const std::size_t asked : {2, 3}) {  // the second time, the game knows how wrong its clock is
        Servers::Get().Ask(Newcomer(), [&](const auto&) { ++told; });
        // Twice the usual two frames, because the first command goes to the service and back
        // twice.
        stage.Frames(4);
        EXPECT_EQ(service.heard.size(), told);
        EXPECT_EQ(service.script.calls.size(), asked);
    }
    EXPECT_EQ(told, 2u);
}

TEST_F(ServersTest, AnAnswerIsNotDeliveredToAnEndedComponent) {
    struct Panel : engine::Component {
        void Show(Member) { ++*shown; }
        // The count lives outside the panel, so it can still be read after the panel is destroyed.
        int* shown = nullptr;
    };
    Servers::Get().playerKey = service.KeyOf("p1");
    int shown = 0;
    for (const bool isClosed : {false, true}) {
        engine::Object* object = engine::NewObject("panel");
        auto* panel = object->Add<Panel>();
        panel->shown = &shown;
        // Naming the component ties the answer to its life. A plain lambda with the pointer would
        // have no such tie.
        Servers::Get().Ask(Newcomer(), {panel, &Panel::Show});
        if (isClosed)
            engine::DestroyNow(object);
        stage.Frames(2);
    }
    EXPECT_EQ(shown, 1);
}

}  // namespace
}  // namespace framework
