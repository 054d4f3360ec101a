#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/core/App.h"
#include "engine/data/JsonText.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/phone/PhoneScript.h"
#include "engine/web/Web.h"
#include "services/LocalService.h"
#include "services/join/Join.h"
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

TEST_F(JoinTest, TheServersTimeRunsOnWhateverThePlayerSets) {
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

TEST_F(JoinTest, ARequestOutlivesWhoSentItAndItsScene) {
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
