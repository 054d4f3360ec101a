#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/core/App.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Records.h"
#include "engine/data/Secrets.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/phone/PhoneScript.h"
#include "engine/web/Web.h"
#include "services/LocalService.h"
#include "services/LocalServices.h"
#include "services/join/Invitations.h"
#include "services/join/Join.h"
#include "services/program/Certificate.h"
#include "services/program/HttpDoor.h"
#include "tests/stage/Stage.h"

namespace services {
namespace {

using engine::Seconds;
using engine::Web;
using engine::WebAnswer;
using engine::WebEnd;

constexpr char clock[] = "local://time/api/gettime";

class JoinTest : public testing::Test {
protected:
    WebAnswer Ask() {
        std::optional<WebAnswer> heard;
        Web::Get().Send({.url = clock}, [&](const WebAnswer& answer) { heard = answer; });
        EXPECT_FALSE(heard);
        stage.Frames();
        return heard.value_or(WebAnswer());
    }
    std::int64_t ServerTime() {
        return std::stoll(engine::ParseJson(Ask().body, clock)["response"]["time"].get<std::string>());
    }

    static engine::AppOptions TwoScenes(const engine::TempFolder& content) {
        content.Write("scenes/Town.json", "{}");
        content.Write("scenes/Field.json", "{}");
        return {.scene = "Town", .content = content.Path()};
    }

    const engine::TempFolder content;
    engine::Stage stage{TwoScenes(content)};
};

TEST_F(JoinTest, TheServersTimeDoesNotFollowThePlayersClock) {
    const std::int64_t begin = ServerTime();
    stage.utc += 1'000'000;
    stage.sinceBoot = 0;
    stage.Away(Seconds(100));
    stage.Restart(Seconds(1000));
    EXPECT_NEAR(static_cast<double>(ServerTime() - begin), 1100, 1);
}

TEST_F(JoinTest, APhoneWithoutNetworkHearsNothing) {
    engine::PhoneScript().Next("device/network", false);
    EXPECT_EQ(Ask().end, WebEnd::NetworkError);
    EXPECT_EQ(Ask().status, 200);
}

// At all addresses of this computer except 127.0.0.1, services are treated as those of another computer.
TEST_F(JoinTest, JoiningWithoutARequiredInvitationExplainsTheError) {
    std::mutex lock;
    engine::Secrets keys(content.Path() / "keys.json", engine::Secrets::Missing::Create);
    const Certificate own(keys);
    HttpDoor sealed(LocalServices::Get(), lock, "127.0.0.2", 0, own.Text());
    const std::string port = ":" + std::to_string(sealed.Port());
    EXPECT_NO_THROW(Join(*stage.app, "127.0.0.1" + port, ""));
    try {
        Join(*stage.app, "127.0.0.2" + port, "");
        ADD_FAILURE() << "he would play alone without a word";
    } catch (const engine::Error& error) {
        EXPECT_EQ(std::string(error.what()), NoInvitation("127.0.0.2" + port).what());
    }
}

// A stranger knows the invitation to the services of a player's friends, and can write anything into the invitation to
// his own services.
TEST_F(JoinTest, AForgedInvitationCannotImpersonateOtherServices) {
    std::mutex lock;
    const auto open = [&](const std::string& host, const std::string& file) {
        engine::Secrets keys(content.Path() / file, engine::Secrets::Missing::Create);
        const Certificate own(keys);
        auto door = std::make_unique<HttpDoor>(LocalServices::Get(), lock, host, 0, own.Text());
        const std::string address = host + ":" + std::to_string(door->Port());
        return std::tuple(std::move(door), address, own.Seal());
    };
    const auto [friendsDoor, friends, friendsSeal] = open("127.0.0.2", "friends.json");
    const auto [strangersDoor, stranger, strangersSeal] = open("127.0.0.3", "stranger.json");
    const remote::Invitation known{{{"place", "a key"}}, "0123456789abcdef", friendsSeal};
    engine::Files::Replace(engine::Secrets::Get().File().parent_path() / "invitations.json",
                           engine::WriteJson({{friends, known.Word()}}));  // as an older version has kept it
    const Web& web = Web::Get();
    const auto isWithFriends = [&] {
        Join(*stage.app, friends, "");
        return web.mark == friendsSeal && web.formerMark == known.mark;
    };
    ASSERT_TRUE(isWithFriends());

    const engine::Json theirs = engine::WriteRecord(known);
    const engine::Json honest = engine::WriteRecord(remote::Invitation{{}, "fedcba", strangersSeal});
    for (const auto& [field, value] : honest.items())
        for (const engine::Json& other : {engine::Json(), engine::Json(""), engine::Json(friendsSeal), theirs[field]}) {
            SCOPED_TRACE(field + ": " + other.dump());
            engine::Json changed = honest;
            changed[field] = other;
            if (other.is_null())
                changed.erase(field);
            remote::Invitation invitation;
            try {
                engine::ReadRecord(changed, invitation, "");
                Join(*stage.app, stranger, invitation.Word());
                EXPECT_EQ(web.mark + web.formerMark, strangersSeal);
            } catch (const engine::Error&) {
                EXPECT_NE(field, "mark");  // Join ignores the mark
            }
            EXPECT_TRUE(isWithFriends());
        }
}

TEST_F(JoinTest, ARequestIsAnsweredAfterItsWindowAndSceneHaveEnded) {
    Local("time").script.Next("api/gettime", {{"$delay", 1}}, 2);
    int calls = 0;
    const auto askFrom = [&](engine::Object* window) {
        Web::Get().Send({.url = clock}, [&, asker = engine::Ref(window)](const WebAnswer&) {
            EXPECT_FALSE(asker);
            ++calls;
        });
    };
    engine::Object* window = engine::NewObject("window");
    askFrom(window);
    askFrom(engine::NewObject("neighbour"));
    engine::Destroy(window);
    engine::Scenes::Get().Load("Field");
    stage.Advance(Seconds(0.9f));
    EXPECT_EQ(calls, 0);
    stage.Advance(Seconds(0.2f));
    EXPECT_EQ(calls, 2);
}

}  // namespace
}  // namespace services
