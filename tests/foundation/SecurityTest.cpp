#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "foundation/Security.h"
#include "tests/folder/TestRun.h"

namespace foundation {
namespace {

using Security::MD5Format;

TEST(SecurityTest, DigestsAreStandardMd5) {
    EXPECT_EQ(Security::GetMD5Hash("", MD5Format::Lower), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Security::GetMD5Hash("abc", MD5Format::Upper), "900150983CD24FB0D6963F7D28E17F72");
    EXPECT_EQ(Security::GetMD5Hash("abc", MD5Format::Standard), "900150983CD24FB0D6963F7D28E17F72");
    EXPECT_FALSE(Security::EqualHashes("ab", "AB"));
}

TEST(SecurityTest, AFileIsSignedWithKeyAndSecret) {
    const engine::TestRun run;
    run.folder.Write("signed.json", R"({"a":1})");
    const auto hash = [&](const char* file) {
        return Security::GetMD5Hash("a1b2c3", "topsecret", run.folder.Path() / file);
    };
    EXPECT_EQ(hash("signed.json"), "a1b2c3-67d7387ff5190da882c1ff9f497e847e");
    EXPECT_THROW(hash("missing.json"), engine::Error);
}

TEST(SecurityTest, TextsSurviveBase64) {
    for (const char* text : {"", "a", "Zürich, Київ"})
        EXPECT_EQ(Security::FromBase64(Security::ToBase64(text)), text);
    EXPECT_THROW(Security::FromBase64("not Base64!"), engine::Error);
}

TEST(SecurityTest, KeysAreSixHexadecimalDigits) {
    const engine::TestRun run;
    const std::string key = Security::GetRandKey();
    EXPECT_EQ(key.size(), 6u);
    EXPECT_EQ(key.find_first_not_of("0123456789abcdef"), key.npos);
    EXPECT_NE(key, Security::GetRandKey());
}

}  // namespace
}  // namespace foundation
