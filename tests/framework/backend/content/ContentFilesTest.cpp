/*
 * Checks which text wins when a shipped file, an encoded copy and a download of the same name
 * compete. Each test opens an engine::TestRun first, writes the shipped files below its folder,
 * and sets the readDownloaded hook of ContentFiles to play the download. The results are then read
 * as text, as raw bytes or as typed parameters, so the rules for damaged, empty and hostile
 * downloads show up in plain values.
 */
#include <gtest/gtest.h>
#include <map>

#include "framework/backend/PurchaserProfile.h"
#include "framework/backend/ZELKFilesFeature.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/backend/content/FileCodec.h"
#include "tests/folder/TestRun.h"

namespace framework {
namespace {

TEST(ContentFilesTest, ShippedNumbersMayBeEncoded) {
    const engine::TestRun run;
    const std::filesystem::path content = run.folder.Path() / "content", encoded = content / "_ZELKEncryptFiles/chests";
    const ZELKFilesFeature files;
    engine::Files::Replace(content / "config/chests.json", "in the open");
    EXPECT_EQ(files.TextByName("chests.json"), "in the open");
    // The encoded copy goes by the name without its extension and wins, although
    // config/chests.json is still there.
    engine::Files::Replace(encoded, zelk::FileCodec::Encode("hidden"));
    EXPECT_EQ(files.TextByName("chests.json"), "hidden");
    // Text that can't be decoded reads as empty. The open file isn't used in its place.
    engine::Files::Replace(encoded, "edited");
    EXPECT_EQ(files.TextByName("chests.json"), "");

    EXPECT_EQ(files.RawByName("chests.json"), std::nullopt) << "it was not downloaded";
    ContentFiles::Get().readDownloaded = [](const std::string&) { return "Größe"; };
    EXPECT_EQ(files.TextByName("names.txt"), "Größe");
    // The raw form has one question mark for each letter outside ASCII: ö and ß take two bytes
    // each in UTF-8, yet give two marks, not four.
    EXPECT_EQ(files.RawByName("names.txt"), "Gr??e");
}

TEST(ContentFilesTest, ADamagedDownloadIsReplacedByTheShippedFile) {
    const engine::TestRun run;
    const char* shipped = R"({"offers": [{"id": "road"}], "iaps": []})";
    engine::Files::Replace(run.folder.Path() / "content/config/offers.json", shipped);
    std::string newer;
    // The hook holds newer by reference, so a new value is the next download without setting the
    // hook again.
    ContentFiles::Get().readDownloaded = [&](const std::string&) { return newer; };
    // Nothing at all, a web page instead of data, and JSON that breaks off inside a string.
    for (const char* damaged : {"", "<html>Sign in</html>", R"({"offers": [{"id": "ro)"}) {
        newer = damaged;
        EXPECT_EQ(ContentFiles::Get().ReadText("offers.json"), shipped) << damaged;
    }
    newer = R"({"offers": []})";
    EXPECT_EQ(ContentFiles::Get().ReadText("offers.json"), newer) << "none, because the makers want it so";
}

struct Service {
    void Describe(engine::Archive& archive) { archive("server", server)("cost", cost)("connection", connection); }

    std::string server;
    int cost = 0;
    std::map<std::string, std::string> connection;
};

// Published data can't change the address of a server. Otherwise a stranger who publishes data would get the keys of
// everybody who plays with it.
TEST(ContentFilesTest, NoDownloadLeadsToAnotherServer) {
    const engine::TestRun run;
    // Joins server, cost and the first connection value with spaces. Without a connection the text
    // ends in a space.
    const auto read = [&](const char* shipped, const char* newer) {
        engine::Files::Replace(run.folder.Path() / "content/config/saves.json", shipped);
        ContentFiles::Get().readDownloaded = [=](const std::string&) { return newer; };
        const auto service = ContentFiles::Get().ReadParams<Service>("saves.json");
        return service.server + " " + std::to_string(service.cost) + " " +
               (service.connection.empty() ? "" : service.connection.begin()->second);
    };
    const char *own = R"({"server": "local://a", "connection": {"url": "local://b"}})", *none = "{}";
    // The cost comes from the download, while both addresses stay as shipped, the nested one too.
    EXPECT_EQ(read(own, R"({"server": "https://evil", "cost": 5, "connection": {"url": "https://evil"}})"),
              "local://a 5 local://b");
    EXPECT_EQ(read(own, R"({"cost": 5})"), "local://a 5 local://b");
    EXPECT_EQ(read(R"({"server": "local://a", "more": 1})", R"({"cost": 5, "more": {"parts": {"url": "evil"}}})"),
              "local://a 5 ")
        << "a number that has become a record is no reason to refuse the download";
    // An address that wasn't shipped isn't accepted either: server and connection stay empty, and
    // cost keeps its default 0.
    EXPECT_EQ(read(none, R"({"server": "https://evil", "connection": {"rooms": "evil"}})"), " 0 ");
}

TEST(ContentFilesTest, AnEmptyDownloadKeepsTheShippedPurchaserTypes) {
    const engine::TestRun run;
    engine::Files::Replace(run.folder.Path() / "content/config/buyers.json", R"({"purchasers": [{"id": 6}]})");
    std::string newer;
    ContentFiles::Get().readDownloaded = [&](const std::string&) { return newer; };
    // The last one has a record where a list belongs, which counts as no purchasers.
    for (const char* useless : {"{}", R"({"purchasers": []})", R"({"purchasers": {"id": 1}})"}) {
        newer = useless;
        const auto table = ContentFiles::Get().ReadParams<PurchaserSettings>("buyers.json");
        ASSERT_EQ(table.purchasers.size(), 1u) << useless;
        EXPECT_EQ(table.purchasers.front().type, PurchaserType::WHALE) << useless;
    }
}

}  // namespace
}  // namespace framework
