// Reads files and answers that were cut off, mixed up or forged. They may cause an error, but never a crash.
#include <functional>
#include <gtest/gtest.h>
#include <map>
#include <nlohmann/json.hpp>
#include <random>

#include "engine/base/Error.h"
#include "engine/data/Base64.h"
#include "engine/data/Blowfish.h"
#include "engine/data/Graph.h"
#include "engine/data/JsonText.h"
#include "engine/data/Records.h"
#include "engine/data/Zip.h"

namespace engine {
namespace {

// Makes one to four random changes to a text. A change may have no effect, for example when size
// is 0.
class Damage {
public:
    std::string operator()(std::string bytes) {
        // An empty text ends the loop early, because the remainder by its size would be a division
        // by zero.
        for (std::uint32_t times = 1 + dice() % 4; times > 0 && !bytes.empty(); --times) {
            const std::size_t at = dice() % bytes.size(), size = dice() % 9;
            switch (dice() % 6) {
                case 0:
                    bytes.resize(at);
                    break;
                case 1:
                    bytes.erase(at, size);
                    break;
                case 2:
                    bytes.insert(at, bytes.substr(dice() % bytes.size(), size));
                    break;
                case 3:
                    bytes[at] = "\0\x7f\x80\xff"[dice() % 4];
                    break;
                // Catches 4 and 5, so a random byte is twice as likely as each other kind of
                // damage.
                default:
                    bytes[at] = static_cast<char>(dice());
            }
        }
        return bytes;
    }

private:
    // The fixed seed gives the same damage in each run, so a failure can be repeated.
    std::mt19937 dice{7};
};

// Mixes a text, a small number, a list and a map with optional values, so that damaged JSON meets
// several kinds of conversion.
struct Building {
    void Describe(Archive& archive) { archive("name", name)("level", level)("places", places)("prices", prices); }
    std::string name;
    std::uint8_t level = 0;
    std::vector<Vec2> places;
    std::map<std::string, std::optional<int>> prices;
};

TEST(DamageTest, DamagedDataIsReadOrRefusedWithAnError) {
    const std::string json =
        R"({"name":"h\u00fctte","level":3,"places":[[1,2.5],[-3e2,0]],"prices":{"gold":5,"gems":null},"x":{"a":[]}})";
    const GraphShape shape{"L", "R", "m", "E", {"key", "data"}};
    const Blowfish cipher("secret", {});
    const struct {
        const char* what;
        std::string whole;
        std::function<void(const std::string&)> read;
    } cases[] = {
        {"JSON", json,
         [](const std::string& bytes) {
             const Json tree = ParseJson(bytes, "damaged");
             // Whatever the parser accepts, even from a damaged text, must survive being written
             // and read again.
             EXPECT_EQ(ParseJson(WriteJson(tree), "written"), tree);
             Building building;
             ReadRecord(tree, building, "damaged");
         }},
        {"an encrypted text", ToBase64(cipher.Encrypt(json)),
         [&](const std::string& bytes) {
             // Text that is no longer Base64 ends here without an error and does not count as
             // refused.
             if (const auto text = FromBase64(bytes))
                 ParseJson(cipher.Decrypt(*text), "damaged");
         }},
        {"an object graph", WriteGraph(shape, {{"a", "b"}, {"c", std::nullopt}, {"d", json}}),
         [&](const std::string& bytes) { ReadGraph(shape, bytes); }},
        {"an archive", PackZip({{"a.json", json}, {"b/c.json", json + json}}),
         [](const std::string& bytes) { ReadFromZip(bytes, "a.json"), ReadFromZip(bytes, "b/c.json"); }},
    };
    for (const auto& c : cases) {
        // Starts the dice anew for each format, so adding a case does not change the damage done
        // to the others.
        Damage damage;
        EXPECT_NO_THROW(c.read(c.whole)) << c.what;
        int refused = 0;
        for (int i = 0; i < 25'000; ++i)
            try {
                // An exception of another type than Error is not caught below and fails the test.
                c.read(damage(c.whole));
            } catch (const Error&) {
                ++refused;
            }
        // Shows that the damage does reach the readers: at least 1,001 of the 25,000 texts must be
        // refused.
        EXPECT_GT(refused, 1'000) << c.what;
    }
}

}  // namespace
}  // namespace engine
