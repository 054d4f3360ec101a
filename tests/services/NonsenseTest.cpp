#include <algorithm>
#include <array>
#include <cstdlib>
#include <gmock/gmock.h>
#include <limits>
#include <nlohmann/json.hpp>
#include <random>
#include <set>

#include "engine/base/Error.h"
#include "engine/data/Md5.h"
#include "engine/data/Secrets.h"
#include "remote/FormWriter.h"
#include "remote/Refusal.h"
#include "services/GameServer.h"
#include "services/InventedPlayers.h"
#include "services/LocalServices.h"
#include "services/clans/Clans.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

using engine::Json;

class Liar : public remote::Form {
public:
    Liar(const remote::Service& service, std::minstd_rand& dice, std::vector<std::string> names)
        : Form(service), dice(dice), names(std::move(names)) {
        whole = false;  // random fields are neither checked nor signed while they are made up
    }

    bool Reading() const override { return true; }
    bool Enter(std::string_view name) override { return dice() % 50 != 0 && Form::Enter(name); }
    bool Filled(bool) override { return dice() % 3 != 0; }
    std::size_t Items(std::size_t) override { return Any(0, 1, 2, 5, 300); }
    std::size_t Keys(std::size_t now) override {
        Form::Keys(now);
        return Any(0, 1, 3);
    }
    void Item(std::size_t index, std::string& key) override {
        if (key.empty())
            key = "k" + std::to_string(index);
        Form::Item(index, key);
    }
    void Value(bool& value) override { value = dice() % 2 == 0; }
    void Value(std::int64_t& value) override {
        value = Any<std::int64_t>(0, 1, 1, 2, 3, -1, 100, 126, 100'000, 2'147'483'647, -2'147'483'648LL,
                                  std::numeric_limits<std::int64_t>::min(), std::numeric_limits<std::int64_t>::max());
    }
    void Value(double& value) override { value = Any(0.0, 1.0, 1.0, 0.5, -1.0, 100.0, 1e300, -1e300, 1e-300); }
    void Value(std::string& value) override {
        value = dice() % 2 == 0 ? names[dice() % names.size()]
                                : Any<std::string>("", "a", "Falk", "' or 1 = 1 --", "%s%n", std::string(300, 'x'),
                                                   std::string(9'999, '\xF0'), std::string("\0\x01\n", 3), "\u202Eabc",
                                                   "../../etc", "9999999999999999999", "{\"a\": [1]}");
    }
    void Tree(Json& value) override {
        value =
            Any<Json>(nullptr, 1, "x", Json::array({1, Json::object()}), Json{{"t", 0}, {"id", 3}}, Json{{"t", {{}}}});
    }
    void File(std::string_view, std::string& bytes, const std::string&, const char*) override { Value(bytes); }
    void SenderFacts(std::string_view) override {}
    void ExtraFields(const Json&) override {}
    [[noreturn]] void Fail(const std::string& why) const override { throw engine::Error(why); }

private:
    void Signature(const std::string&) override {}
    template <class T>
    T Any(std::initializer_list<T> all) {
        return *(all.begin() + dice() % all.size());
    }
    template <class T, class... V>
    T Any(T first, V... others) {
        return Any<T>({first, static_cast<T>(others)...});
    }

    std::minstd_rand& dice;
    const std::vector<std::string> names;
};

// The environment variable MESSAGES sets how many commands each service receives.
TEST(NonsenseTest, RandomCommandsHarmNoOtherPlayer) {
    const char* wanted = std::getenv("MESSAGES");
    const int messages = wanted ? std::atoi(wanted) : 1'500;
    engine::TestRun run("content");
    run.singles.Put(std::make_unique<engine::Secrets>(run.folder.Path() / "settings/secrets.json",
                                                      engine::Secrets::Missing::Create));
    double now = 1'800'000'000;
    LocalServices services([&] { return now; }, run.folder.Path() / "services");
    services.Add<InventedPlayers>();
    auto& game = dynamic_cast<GameServer&>(services.Of("game"));
    auto& clans = dynamic_cast<Clans&>(services.Of("clans"));
    const std::string honest = game.Create({}).id, liar = game.Create({}).id;
    game.Update({.id = honest, .nick = "Greta"});
    const std::string clan = clans.Create({.leaderId = honest, .clan = {.Title = "Honest folk"}}).Id;
    const std::string key = services.KeyOf(liar);

    const remote::OwnFacts nothing;
    std::minstd_rand dice(wanted ? static_cast<unsigned>(messages) : 7);
    int understood = 0;
    for (const char* name : {"backend", "clans", "game", "place", "promotion", "referrals", "saves", "time"}) {
        LocalService& service = services.Of(name);
        const auto blanks = service.Blanks();
        std::set<std::string> unheard;
        for (const auto& [path, describe] : blanks)
            unheard.insert(path);
        for (int i = 0; i < messages && !blanks.empty(); ++i) {
            now += dice() % 20;
            const auto& [path, describe] = *std::next(blanks.begin(), static_cast<int>(dice() % blanks.size()));
            WebCall call{.service = name, .path = path, .base = "http://x/" + std::string(name)};
            try {
                Liar lies(service.Kind(), dice, {liar, liar, liar, liar, liar, honest, clan, "1"});
                describe(lies);
                call.fields = remote::FormWriter(service.Kind(), nothing, key, static_cast<std::int64_t>(now))
                                  .Write(path, describe);
            } catch (const engine::Error&) {    // a number is out of range
            } catch (const remote::Refusal&) {  // a required field is missing, so no fields are sent
            }
            if (dice() % 10 == 0 && !call.fields.empty())
                call.fields[dice() % call.fields.size()].value = "\xFF";
            const LocalServices::Reply reply = services.Ask(call);
            EXPECT_LT(reply.answer.status, 500) << name << " " << path << ": " << reply.answer.body;
            understood += reply.answer.body.starts_with("{\"error_code\":0");
            const std::string& told = reply.answer.body;
            if (std::ranges::none_of(std::array{"\"error_code\":-1", "wrong key", "No required data", ": expected"},
                                     [&](const char* why) { return told.find(why) != told.npos; }))
                unheard.erase(path);
            if (HasFailure())
                break;
        }
        EXPECT_THAT(unheard, testing::IsEmpty()) << name << ": they are not really asked";
    }
    EXPECT_GT(understood, messages / 4);
    const Player greta = *game.players.Find(honest);
    EXPECT_EQ(greta.nick, "Greta");
    EXPECT_EQ(greta.clanId, clan);
    EXPECT_EQ(greta.role, static_cast<int>(remote::ClanRole::Administrator));
    EXPECT_EQ(clans.clans.Find(clan)->Title, "Honest folk");
}

}  // namespace
}  // namespace services
