/*
 * Checks packing, reading and unpacking of ZIP archives. Small helpers alter honest archives byte
 * by byte to get those that PackZip would not write. The fixture's WhyNot saves the bytes, unpacks
 * them into the target folder and returns the error, or "nothing" if there was none; In then reads
 * a file from the target, again with "nothing" for a missing one. An archive that is refused must
 * leave the target as it was.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/stat.h>

#include "engine/base/Error.h"
#include "engine/data/Zip.h"
#include "tests/folder/TestRun.h"

namespace engine {
namespace {

namespace fs = std::filesystem;
using testing::HasSubstr;

// Replaces every occurrence and goes on searching behind the inserted text, so it ends even if
// that contains what is searched for. In archives both texts need the same length, because the
// offsets stored there would no longer fit otherwise. A name stands before its data and in the
// directory, and both places change together.
std::string Replaced(std::string bytes, std::string_view what, std::string_view by) {
    for (std::size_t at = bytes.find(what); at != bytes.npos; at = bytes.find(what, at + by.size()))
        bytes.replace(at, what.size(), by);
    return bytes;
}
// Changes the directory record of the last entry, which rfind finds. The Unix mode fills bytes 40
// and 41 with the low one first: S_IFLNK | 0777 is 0xA1FF and is stored as FF A1. For an archive
// ending with the entry "bad", its content "target" thus becomes the place to which the link
// leads.
std::string WithMode(std::string archive, std::uint32_t mode) {
    const std::size_t entry = archive.rfind("PK\x01\x02");
    archive[entry + 5] = 3;  // marks the entry as made by Unix
    archive[entry + 40] = static_cast<char>(mode);
    archive[entry + 41] = static_cast<char>(mode >> 8);
    return archive;
}

// Returns an archive whose directory lists its only entry many times.
std::string Repeated(const std::string& archive, std::uint32_t count) {
    // Writes the lowest byte first, as ZIP demands: 100,000 in 4 bytes becomes A0 86 01 00.
    const auto number = [](std::uint64_t value, int bytes) {
        std::string written;
        for (int i = 0; i < bytes; ++i)
            written += static_cast<char>(value >> i * 8);
        return written;
    };
    // The part between the two marks is the directory, which works as one block to repeat only
    // because the archive has a single entry. All copies refer to the same data at the start.
    const std::size_t begin = archive.find("PK\x01\x02"), end = archive.find("PK\x05\x06");
    std::string bytes = archive.substr(0, begin);
    for (std::uint32_t i = 0; i < count; ++i)
        bytes += archive.substr(begin, end - begin);
    const std::uint64_t size = bytes.size() - begin;
    // The plain end record counts entries in 16 bits, too few for 100,000, so the ZIP64 records
    // carry the count, size and offset. The twelve FF bytes in the plain record send the reader
    // there, by way of the locator that holds begin + size, where the ZIP64 record starts.
    return bytes + "PK\x06\x06" + number(44, 8) + number(45, 2) + number(45, 2) + number(0, 8) + number(count, 8) +
           number(count, 8) + number(size, 8) + number(begin, 8) + "PK\x06\x07" + number(0, 4) +
           number(begin + size, 8) + number(1, 4) + "PK\x05\x06" + number(0, 4) + std::string(12, '\xff') +
           number(0, 2);
}

class ZipTest : public testing::Test {
protected:
    std::string WhyNot(const std::string& bytes, const ZipLimits& limits = {}) {
        Files::Get().Replace(archive, bytes);
        try {
            Unpack(archive, target, {}, limits);
            return "nothing";
        } catch (const Error& error) {
            return error.what();
        }
    }
    std::string In(const char* file) { return Files::Get().Read(target / file).value_or("nothing"); }

    // Must stay above the two paths: members are initialised in the order of their declaration,
    // and the paths are made from this folder.
    TestRun run;
    const fs::path archive = run.folder.Path() / "archive.zip", target = run.folder.Path() / "unpacked";
};

TEST_F(ZipTest, GivesBackWhatWasPacked) {
    const std::vector<ZipEntry> entries{
        {"a.txt", "first", 1'700'000'000}, {"b/ä.bin", std::string(100'000, '\0')}, {"c/", ""}};
    const std::string bytes = PackZip(entries);
    EXPECT_EQ(bytes, PackZip(entries)) << "equal entries give equal archives";
    // The second entry alone has 100,000 bytes, so this holds only if the data is compressed.
    EXPECT_LT(bytes.size(), 2000u);
    EXPECT_EQ(ReadFromZip(bytes, "b/ä.bin"), entries[1].bytes);
    // "b" is just the folder part of a name and no entry, so nothing is found.
    EXPECT_FALSE(ReadFromZip(bytes, "b"));
    EXPECT_FALSE(ReadFromZip(PackZip({}), "a.txt")) << "an empty archive is one, too";

    fs::create_directories(target);
    // Gives the target a file that the archive lacks, to show that unpacking does not merge the
    // two.
    Files::Get().Replace(target / "old.txt", "old");
    EXPECT_EQ(WhyNot(bytes), "nothing");
    EXPECT_EQ(In("a.txt"), "first");
    EXPECT_EQ(In("b/ä.bin"), entries[1].bytes);
    EXPECT_TRUE(fs::is_directory(target / "c"));
    EXPECT_EQ(In("old.txt"), "nothing") << "the folder is replaced whole";
    EXPECT_FALSE(fs::exists(target.string() + ".new"));
}

TEST_F(ZipTest, OfTwoEntriesWithOneNameOnlyOneIsUnpacked) {
    // The entries are packed under different names and renamed afterwards. Reading by name takes
    // the first of them, while unpacking leaves the later one.
    const std::string bytes = Replaced(PackZip({{"a1", "first"}, {"a2", "later"}}), "a2", "a1");
    EXPECT_EQ(ReadFromZip(bytes, "a1"), "first");
    EXPECT_EQ(WhyNot(bytes), "nothing");
    EXPECT_EQ(In("a1"), "later");
}

TEST_F(ZipTest, HostileArchivesChangeNothing) {
    Files::Get().Replace(target / "old.txt", "old");
    const std::string honest = PackZip({{"honest", "yes"}, {"bad", "target"}});
    std::string broken = honest;
    // Changes a byte behind the six letters of the first entry's name, so the directory at the end
    // stays whole and the damage shows only in the entry itself.
    ++broken[broken.find("honest") + 7];
    const std::string zeros = PackZip({{"zeros", std::string(100'000, '\0')}});

    // Some of these begin with a harmless entry, so an archive unpacked up to the bad one would
    // show in the target. The cut one has lost its end, where the directory is.
    const struct {
        const char* what;
        std::string bytes, why;
    } cases[] = {
        {"leads out", PackZip({{"good", ""}, {"../../evil", "x"}}), "leads out of its folder"},
        {"absolute", PackZip({{"/tmp/evil", "x"}}), "is absolute"},
        {"backslash", PackZip({{"a\\..\\evil", "x"}}), "has a backslash"},
        {"a link", WithMode(honest, S_IFLNK | 0777), "is a link"},
        {"a device", WithMode(honest, S_IFCHR), "is a link or a special file"},
        {"a file and a folder of one name", PackZip({{"a", "x"}, {"a/b", "y"}}), "cannot be"},
        {"many entries", Repeated(PackZip({{"a", ""}}), 100'000), "has 100000 entries; 10000 are allowed"},
        {"zeros", PackZip({{"zeros", std::string(65 << 20, '\0')}}), "is too large"},
        {"broken", broken, "is broken"},
        {"cut off", honest.substr(0, honest.size() / 2), "is no archive"},
        {"empty", "", "is no archive"},
    };
    for (const auto& c : cases)
        EXPECT_THAT(WhyNot(c.bytes), HasSubstr(c.why)) << c.what;

    // An entry of 100,000 bytes whose header says that it has 100.
    const std::string liar = Replaced(zeros, std::string("\xa0\x86\x01\0", 4), std::string("\x64\0\0\0", 4));
    // The limit of 1000 lies between the stated 100 bytes and the real 100,000. A check of the
    // header alone would let the entry pass, so what really comes out has to count.
    EXPECT_NE(WhyNot(liar, {.one = 1000}), "nothing");
    EXPECT_THROW(ReadFromZip(liar, "zeros", {.one = 1000}), Error);
    // Each entry fits by itself, but together they have 10 bytes where 9 are allowed.
    EXPECT_THAT(WhyNot(PackZip({{"a", "12345"}, {"b", "12345"}}), {.all = 9}), HasSubstr("too large"));

    // Checked after all the refused archives, so a single one that touched the target is enough to
    // fail.
    EXPECT_EQ(In("old.txt"), "old");
    EXPECT_FALSE(fs::exists(target.string() + ".new"));
    EXPECT_EQ(std::distance(fs::directory_iterator(run.folder.Path()), {}), 4)
        << "data, cache, the archive, the target";
}

}  // namespace
}  // namespace engine
