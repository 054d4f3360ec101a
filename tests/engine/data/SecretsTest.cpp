/*
 * Checks the store of named secret keys that is kept in a JSON file. With Missing::Create it draws
 * keys that it lacks and saves them; without it, a missing key or file is an Error. The tests open
 * the same path several times to see that keys are shared and outlast one object, then damage the
 * file or make it unreadable. None of the keys may show up in a log line or an error message.
 */
#include <cstdlib>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Secrets.h"
#include "tests/folder/TestRun.h"

namespace engine {
namespace {

TEST(SecretsTest, AreCreatedOnceAndNeverLogged) {
    TestRun run;
    const std::filesystem::path file = run.folder.Path() / "settings/secrets.json";
    // Both are opened before a key exists. The second must therefore find what the first draws
    // later, and not rely on what it read when it was built.
    Secrets game(file, Secrets::Missing::Create), services(file, Secrets::Missing::Create);
    const std::string& clans = game.Of("clans");
    EXPECT_EQ(clans.size(), 32u);
    EXPECT_EQ(services.Of("clans"), clans) << "both ends must agree";
    // Here the second store draws and the first one looks it up, so the exchange is checked in
    // both directions.
    EXPECT_NE(services.Of("backend"), clans);
    EXPECT_EQ(game.Of("backend"), services.Of("backend"));
    EXPECT_EQ(Secrets(file).Of("clans"), clans) << "and in the next run";
    // The mask 077 keeps the rights of the group and of others: a mode of 0640 would leave 040 and
    // fail.
    EXPECT_EQ(std::filesystem::status(file).permissions() & std::filesystem::perms(077), std::filesystem::perms::none)
        << "other users of the machine need not know them";
    EXPECT_THROW(Secrets(file).Of("saves"), Error);
    EXPECT_THROW(Secrets(run.folder.Path() / "none"), Error);

    std::string heard;
    const LogListener listener([&](LogLevel, const std::string& line) { heard = line; });
    // Adds a text that does not come from the file. It must be masked in log lines just like the
    // stored keys.
    game.Hide("the player's");
    Log(LogLevel::Info, "ask?key=" + clans + "&own=the player's");
    EXPECT_NE(heard.find("ask?key=***&own=***"), heard.npos) << heard;
}

TEST(SecretsTest, ADamagedFileIsNamedWithoutItsSecrets) {
    const TestRun run;
    const std::filesystem::path file = run.folder.Path() / "secrets.json";
    // In turn: JSON that breaks off, JSON that is no object, no JSON at all, and an object whose
    // value is no text.
    for (const char* text : {R"({"clans": "topsecret)", R"("topsecret")", "topsecret", R"({"clans": ["topsecret"]})"}) {
        Files::Get().Replace(file, text);
        try {
            const Secrets secrets(file);
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            const std::string what = error.what();
            EXPECT_TRUE(what.starts_with(file.string())) << what;
            // Searches for the first three letters only, so that a message which quotes just a
            // part of the secret fails as well.
            EXPECT_EQ(what.find("top"), what.npos) << what;
        }
    }
}

TEST(SecretsTest, ADamagedFileIsSetAsideAndReplaced) {
    const TestRun run;
    const std::filesystem::path file = run.folder.Path() / "keys.json";
    // The second text is valid JSON with a usable "players", but the wrong type of "mark" spoils
    // the whole file. A key of 32 characters shows that "topsecret" with its 9 was not taken over.
    for (const char* text : {R"({"players": "topsec)", R"({"players": "topsecret", "mark": []})"}) {
        Files::Replace(file, text);
        const std::string drawn = Secrets(file, Secrets::Missing::Create).Of("players");
        EXPECT_EQ(drawn.size(), 32u) << "nothing of a damaged file is believed";
        EXPECT_EQ(Secrets(file, Secrets::Missing::Create).Of("players"), drawn) << "and the next run knows it";
        // The copy must hold the text of the current round, so the second damaged file replaces
        // the ".bad" one of the first.
        EXPECT_EQ(Files::Read(file.string() + ".bad"), text) << "somebody may still mend it";
    }
}

TEST(SecretsTest, AnUnreadableFileDoesNotStopTheGame) {
    const TestRun run;
    const char* before = std::getenv("XDG_CONFIG_HOME");
    // Copied at once, because setenv may invalidate the pointer that getenv returned.
    const std::string home = before ? before : "";
    setenv("XDG_CONFIG_HOME", run.folder.Path().c_str(), 1);
    // A folder in place of the file, so that nobody can read it.
    std::filesystem::create_directories(run.folder.Path() / "castles/secrets.json");
    // Must be built while the variable points into the test's folder, since that is how it comes
    // upon the unreadable path.
    Secrets keys;
    // Restored before the checks, so that a failing one cannot leave the changed variable to other
    // tests. A variable that was not set is removed again, not set to an empty text.
    before ? setenv("XDG_CONFIG_HOME", home.c_str(), 1) : unsetenv("XDG_CONFIG_HOME");
    EXPECT_EQ(keys.Of("clans").size(), 32u);
    EXPECT_EQ(keys.Of("clans"), keys.Of("clans"));
}

TEST(SecretsTest, AReleaseUsesOnlyItsShippedSecrets) {
    const TestRun run;
    Files::Get().Replace(run.folder.Path() / "secrets.json", R"({"clans": "shipped"})");
    EXPECT_EQ(Secrets::Get().Of("clans"), "shipped");
    EXPECT_THROW(Secrets::Get().Of("backend"), Error) << "no server would know one that was drawn";
}

}  // namespace
}  // namespace engine
