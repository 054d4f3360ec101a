/*
 * Checks how TextTable finds a text for a key, a language and a number, remembers the player's
 * language and takes newer texts from a server. The fixture writes two small sources into the
 * shipped languages folder and sets the device's language before a test first uses the table.
 * Creating another TextTable stands for the next start of the game: it sees only what was saved,
 * while TextTable::Get() also holds what was changed for now.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/language/Culture.h"
#include "engine/translations/TextTable.h"
#include "engine/web/Web.h"
#include "tests/folder/TestRun.h"

namespace engine {
namespace {

TEST(TextTableTest, ShippedTextsHaveThePluralsOfEachLanguage) {
    const TestRun run("content");
    // A language is given by its code or its English name. Russian picks the form by the last
    // digits: 1 and 21 take "день", 2 takes "дня", 5 and 11 take "дней". Fractions and values that
    // aren't numbers take the form "other". The longest number ends in 001 and must keep all its
    // digits, which a double couldn't hold: at that size its values lie 1024 apart.
    const struct {
        std::string_view language;
        TextValue number;
        std::string_view days;
    } cases[] = {
        {"en", 1, "1 day"},
        {"English", 0, "0 days"},
        {"de", 1, "1 Tag"},
        {"de", 2.0, "2 Tage"},
        {"ru", 1, "1 день"},
        {"ru", 2, "2 дня"},
        {"ru", 5, "5 дней"},
        {"Russian", 11, "11 дней"},
        {"ru", "21", "21 день"},
        {"ru", 1.5, "1.5 дня"},
        {"ru", -1, "-1 день"},
        {"ru", "few", "few дня"},
        {"ru", 9007199254740993001, "9007199254740993001 день"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(TextTable::Get().Find("PLURAL_DAYS", {c.number}, LetterCase::Keep, c.language), c.days);
}

class TextSourcesTest : public testing::Test {
protected:
    // The sources differ on purpose: battle comes first and wins where both have a key, Latin is
    // switched off, the Greek file can't be read, and some German texts are empty.
    TextSourcesTest() {
        Write("sources.json", R"(["battle", "shop"])");
        Write("battle/source.json", R"({"version": 3, "remoteUrl": "local://texts/battle", "languages": [
            {"name": "English", "code": "en"}, {"name": "German", "code": "de"},
            {"name": "Latin", "code": "la", "enabled": false}]})");
        Write("battle/en.json",
              R"({"HELLO": "Hello, {0}!", "BYE": "Bye", "ATTACK": "attack now", "WAVES": {"one": "{0} wave of {1}",
            "other": "{0} waves of {1}"}, "BROKEN": ["list"], "NO_OTHER": {"one": "1"}})");
        Write("battle/de.json", R"({"HELLO": "Hallo {0}!", "BYE": "Adieu", "ATTACK": "",
            "WAVES": {"one": "", "other": "{0} Wellen von {1}"}})");
        Write("battle/la.json", R"({"HELLO": "Ave {0}!"})");
        Write("shop/source.json",
              R"({"languages": [{"name": "English", "code": "en"}, {"name": "Greek", "code": "el-GR"}]})");
        Write("shop/en.json", R"({"BUY": "Buy", "HELLO": "never shown"})");
        Write("shop/el-GR.json", "not JSON at all");
        Culture::SetLocal("de-AT");
    }
    // The culture is shared by all tests in the process, so it must not stay German for the next
    // one.
    ~TextSourcesTest() override { Culture::SetLocal("en-US"); }

    void Write(const std::string& file, std::string_view text) {
        Files::Get().Replace(Files::Get().Path(Root::Shipped, "languages/" + file), text);
    }

    TestRun run;
};

TEST_F(TextSourcesTest, FindsTextsInThePlayersLanguage) {
    TextTable& table = TextTable::Get();
    EXPECT_EQ(table.Now().name, "German") << "the device speaks it";
    // Without values, {0} stays as it is, and a value that itself reads "{0}" isn't filled in
    // again. An empty German text or plural form counts as not translated, so English steps in, as
    // for "1 wave of orcs". Latin can be asked for by name although it is switched off. What isn't
    // a usable key comes back untouched, without new values or letter case.
    const struct {
        std::string_view key;
        std::vector<TextValue> values;
        LetterCase letters;
        std::string_view language, text;
    } cases[] = {
        {"HELLO", {"Ann"}, LetterCase::Keep, "", "Hallo Ann!"},
        {"HELLO", {}, LetterCase::Upper, "", "HALLO {0}!"},
        {"HELLO", {"Ann"}, LetterCase::Upper, "en-GB", "HELLO, ANN!"},
        {"HELLO", {"{0}"}, LetterCase::Keep, "Latin", "Ave {0}!"},
        {"ATTACK", {}, LetterCase::FirstUpper, "", "Attack now"},  // not translated yet
        {"WAVES", {1, "orcs"}, LetterCase::Keep, "", "1 wave of orcs"},
        {"BUY", {}, LetterCase::Upper, "el", "BUY"},
        {"Ready, {0}", {5}, LetterCase::Upper, "", "Ready, {0}"},  // a finished text instead of a key
        {"BROKEN", {}, LetterCase::Keep, "", "BROKEN"},
        {"NO_OTHER", {1}, LetterCase::Keep, "", "NO_OTHER"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(table.Find(c.key, c.values, c.letters, c.language), c.text);
    EXPECT_TRUE(table.Has("BUY"));
    EXPECT_FALSE(table.Has("SELL"));
}

TEST_F(TextSourcesTest, RemembersTheChosenLanguage) {
    int changes = 0;
    const Subscription heard = TextTable::Get().onChanged.Subscribe([&] { ++changes; });
    TextTable::Get().SetLanguage("de-DE");
    TextTable::Get().SetLanguage("Latin");
    TextTable::Get().SetLanguage("Klingon");
    EXPECT_EQ(changes, 0) << "the same, switched off, unknown";
    TextTable::Get().SetLanguage("English");
    EXPECT_EQ(changes, 1);
    // A new table reads the saved choice.
    EXPECT_EQ(TextTable().Now().code, "en") << "at the next start";
    // With false, the language changes for now but isn't saved, so the new table below still
    // starts in English.
    TextTable::Get().SetLanguage("de", false);
    EXPECT_EQ(TextTable::Get().Now().code, "de");
    EXPECT_EQ(TextTable().Now().code, "en");
}

TEST_F(TextSourcesTest, TakesNewerTextsFromTheServer) {
    std::string answer;
    // Answers the request in place of a server, at the address from battle/source.json. An empty
    // answer stands for a server error.
    Web::Get().local = [&](const WebRequest& request, const Web::Done& done) {
        EXPECT_EQ(request.url, "local://texts/battle");
        done(AnswerOf(answer.empty() ? 500 : 200, answer));
    };
    TextTable& table = TextTable::Get();
    TextSource& source = *table.sources[0];
    int changes = 0, ends = 0;
    const Subscription heard = table.onChanged.Subscribe([&] { ++changes; });

    // The columns after the answer are the arguments of Import, what onImported must report, and
    // the text of BYE in the running table and after a new start. Version 3 is no news even if
    // forced, since the shipped texts have it too. With checkOnly the news is reported but not
    // kept; without apply it is saved but shows only after the next start. Version 4 counts as
    // known from then on, so other texts under the same number need force.
    const struct {
        const char* when;
        std::string answer;
        bool force, checkOnly, apply;
        bool news, failed;
        std::string now, afterStart;
    } cases[] = {
        {"no answer", "", false, false, true, false, true, "Adieu", "Adieu"},
        {"no texts", R"({"version": 9, "texts": 5})", true, false, true, false, true, "Adieu", "Adieu"},
        {"shipped ones are as new", R"({"version": 3, "texts": {"de": {"BYE": "Ade"}}})", true, false, true, false,
         false, "Adieu", "Adieu"},
        {"only asked", R"({"version": 4, "texts": {"de": {"BYE": "Servus"}}})", false, true, true, true, false, "Adieu",
         "Adieu"},
        {"for later", R"({"version": 4, "texts": {"de": {"BYE": "Servus"}}})", false, false, false, true, false,
         "Adieu", "Servus"},
        {"the same again", R"({"version": 4, "texts": {"de": {"BYE": "Pfiat di"}}})", false, false, true, false, false,
         "Adieu", "Servus"},
        {"forced", R"({"version": 4, "texts": {"de": {"BYE": "Pfiat di"}, "../x": {}}})", true, false, true, true,
         false, "Pfiat di", "Pfiat di"},
    };
    for (const auto& c : cases) {
        answer = c.answer;
        // Ends with each round, so only the current case is checked.
        const Subscription end = source.onImported.Subscribe([&](TextSource&, bool news, const std::string& error) {
            ++ends;
            EXPECT_EQ(news, c.news) << c.when;
            EXPECT_EQ(!error.empty(), c.failed) << c.when << error;
        });
        source.Import(c.force, c.checkOnly, c.apply);
        // Lets the request run to its end before the texts are compared.
        Web::Get().Step(0.1f);
        EXPECT_EQ(table.Find("BYE"), c.now) << c.when;
        EXPECT_EQ(TextTable().Find("BYE"), c.afterStart) << c.when;
    }
    // One report for each case, failed imports included. If the earlier subscriptions stayed,
    // there would be 1 + 2 + ... + 7 = 28.
    EXPECT_EQ(ends, std::size(cases));
    // Only the forced import changed the texts of the running table; the one saved for later
    // didn't call onChanged.
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(table.Find("ATTACK"), "attack now") << "texts that the server lacks stay";
    // A new source of the same name reads the same value, so the last import is saved and not just
    // kept in memory.
    EXPECT_EQ(TextSource("battle").lastImport, source.lastImport);
    EXPECT_FALSE(source.lastImport.empty());
}

}  // namespace
}  // namespace engine
