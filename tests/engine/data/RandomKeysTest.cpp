/*
 * Checks digests, the cipher, Base64 and random keys, partly against literal results and partly by
 * round trips. The shared start vector is fixed, so an encryption gives the same bytes in each run
 * and can be compared with a literal.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/data/Base64.h"
#include "engine/data/Blowfish.h"
#include "engine/data/Files.h"
#include "engine/data/Md5.h"
#include "engine/data/RandomKeys.h"
#include "engine/data/TempFolder.h"

namespace engine {
namespace {

constexpr std::array<std::uint8_t, 8> vector{0, 1, 2, 3, 4, 5, 6, 7};

TEST(RandomKeysTest, DigestsAndCiphersGiveTheStandardResults) {
    EXPECT_EQ(Md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Md5("def960w2u7s9nyuvbsqjp"), "7122161193349aa3fa8891f9768dfa29");
    EXPECT_EQ(ToBase64(Blowfish("0123456789abcdef", vector).Encrypt("abc")), "Owk6wF2qmMI=");
    EXPECT_EQ(ToBase64(Blowfish("k1k1", vector).Encrypt("abc")), "W4J0gI5ptS8=");

    const TempFolder folder;
    const Files files("", folder.Path(), folder.Path() / "cache");
    const std::string large(300'000, 'x');
    // The digest of a file must equal that of the same bytes in memory, here for 300,000 bytes. A
    // missing file and a folder raise an Error, so neither can pass for an empty file.
    files.Replace(folder.Path() / "large", large);
    EXPECT_EQ(Md5OfFile(folder.Path() / "large"), Md5(large));
    EXPECT_THROW(Md5OfFile(folder.Path() / "none"), Error);
    EXPECT_THROW(Md5OfFile(folder.Path()), Error);
}

TEST(RandomKeysTest, WhatWasEncryptedComesBack) {
    for (const int keySize : {1, 5, 7, 8, 56}) {
        const Blowfish cipher(std::string(keySize, 'k'), vector);
        for (const char* text : {"", "12345678", "123456789"}) {
            std::string back = cipher.Decrypt(cipher.Encrypt(text));
            // Decrypt gives back whole blocks of 8 bytes, so "123456789" returns with padding
            // behind it. The next check reads up to the first zero byte, which works because the
            // padding starts with one.
            EXPECT_EQ(back.size() % 8, 0u);
            EXPECT_EQ(std::string(back.c_str()), text);
        }
    }
    // Keys may have 1 to 56 bytes, so 57 and 0 are refused, as are 7 bytes of input that fill no
    // block.
    EXPECT_THROW(Blowfish(std::string(57, 'k'), vector), Error);
    EXPECT_THROW(Blowfish("", vector), Error);
    EXPECT_THROW(Blowfish("k", vector).Decrypt("1234567"), Error);
}

TEST(RandomKeysTest, Base64IsTakenOnlyWhenWhole) {
    // The length is given because the bytes start with a zero, at which a plain literal would end.
    const std::string bytes("\0\xff\x10", 3);
    EXPECT_EQ(ToBase64(bytes), "AP8Q");
    EXPECT_EQ(FromBase64("AP8Q"), bytes);
    EXPECT_EQ(FromBase64(""), "");
    EXPECT_EQ(FromBase64("YQ=="), "a");
    for (const char* bad : {"YQ", "YQ=", "Y", "Y!==", "YQ==YQ==", "ä"})
        EXPECT_FALSE(FromBase64(bad)) << bad;
}

TEST(RandomKeysTest, AreRandomUnlessATestSetsThem) {
    RandomKeys keys;
    // Sets the result of one call only: the first Hex returns it, the following ones draw again.
    keys.Next("a1b2c3");
    EXPECT_EQ(keys.Hex(6), "a1b2c3");
    EXPECT_THAT(keys.Hex(7), testing::MatchesRegex("[0-9a-f]{7}"));
    EXPECT_THAT(keys.Identifier(),
                testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
    EXPECT_NE(keys.Hex(600), keys.Hex(600));
}

}  // namespace
}  // namespace engine
