/*
 * Checks that Preferences keeps values with their types across objects, writes the file after a
 * real change and recovers from a file it can't read. Each test lets one object save and a later
 * one read the same path.
 */
#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "tests/folder/TestRun.h"

namespace engine {
namespace {

class PreferencesTest : public testing::Test {
protected:
    // Must come first, as the path below is asked from Files::Get().
    TestRun run;
    const std::filesystem::path file = Files::Get().Path(Root::Data, "preferences.json");
};

TEST_F(PreferencesTest, KeepValuesWithTheirTypes) {
    {
        // There is no Flush here, so the end of the block must save the values before the next
        // object reads them.
        Preferences preferences;
        preferences.Set("volume", 1.0f);
        preferences.Set("share", 0.1f);
        preferences.Set("runs", -3);
        preferences.Set("name", std::string("Jörg \xff"));
        preferences.Set("gone", 1);
        preferences.Delete("gone");
    }
    const Preferences preferences;
    EXPECT_EQ(preferences.GetFloat("volume"), 1.0f);
    EXPECT_EQ(preferences.GetInt("volume", 7), 7) << "a fraction is no whole number, whatever its value";
    EXPECT_EQ(preferences.GetFloat("share"), 0.1f);
    EXPECT_EQ(preferences.GetInt("runs"), -3);
    EXPECT_EQ(preferences.GetFloat("runs", 2), 2);
    EXPECT_EQ(preferences.GetText("runs", "else"), "else");
    EXPECT_EQ(preferences.GetText("name"), "Jörg \uFFFD");
    EXPECT_FALSE(preferences.Has("gone"));
}

TEST_F(PreferencesTest, OnlyAChangeIsWritten) {
    Preferences().Set("runs", 3);
    Preferences preferences;
    // With the file gone, its return would show that something was written.
    std::filesystem::remove(file);
    preferences.Set("runs", 3);
    preferences.Flush();
    EXPECT_FALSE(std::filesystem::exists(file));
    // The same value with another type counts as a change.
    preferences.Set("runs", 3.0f);
    preferences.Flush();
    EXPECT_EQ(Preferences().GetFloat("runs"), 3);
}

TEST_F(PreferencesTest, AnUnreadableFileIsSetAside) {
    Files::Get().Replace(file, "{\"runs\": 3");
    EXPECT_FALSE(Preferences().Has("runs"));
    EXPECT_EQ(Files::Get().Read(file.string() + ".bad"), "{\"runs\": 3");
    std::filesystem::remove(file.string() + ".bad");

    // A folder in place of the file must not keep later values from being saved.
    std::filesystem::create_directory(file);
    Preferences preferences;
    preferences.Set("runs", 1);
    preferences.Flush();
    EXPECT_EQ(Preferences().GetInt("runs"), 1);
}

}  // namespace
}  // namespace engine
