#include <gtest/gtest.h>

#include "engine/data/Md5.h"
#include "engine/web/RequestKey.h"

namespace engine {
namespace {

// These values must never change, because older games and services would refuse other keys.
TEST(RequestKeyTest, JoinsThePartsInEachServicesOrder) {
    EXPECT_EQ(RequestKey(KeyOrder::TextRandSecret, "dev142", "a1b2c3", "topsecret"),
              "71d4437e73f282deae79b770e5c5b12f");
    EXPECT_EQ(RequestKey(KeyOrder::TextRandSecret, "p1c77", "0a1b2c", "PKEYSECRET"),
              "44e8fc2aff56ae846e1365ad682ab43e");
    EXPECT_EQ(RequestKey(KeyOrder::RandTextSecret, "P100k1", "abcdef", "s3"), "a66a6eb1907924bdb6c0898f9cdab76c");
    EXPECT_EQ(ContentKey("a1b2c3", "topsecret", Md5(R"({"a":1})")), "a1b2c3-67d7387ff5190da882c1ff9f497e847e");
}

}  // namespace
}  // namespace engine
