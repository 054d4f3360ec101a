/*
 * Checks in a temporary folder that the content folder is found from its name and the program's
 * path, and that a wrong name or place throws an Error.
 */
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/data/TempFolder.h"
#include "engine/run/ContentFolder.h"

namespace engine {
namespace {

TEST(ContentFolderTest, IsFoundFromWhereverTheProgramWasStarted) {
    const TempFolder folder;
    const std::filesystem::path home = folder.Path();
    folder.Write("castles_data/Start.json", "{}");
    folder.Write("build/release/castles", "");
    // The second program lies two folders deeper, so the search has to climb from there up to
    // `home`.
    for (const char* program : {"castles", "build/release/castles"})
        EXPECT_EQ(ContentFolder("castles_data", home / program), home / "castles_data") << program;
    EXPECT_EQ(ContentFolder(home / "castles_data", ""), home / "castles_data") << "named by the player";
    EXPECT_THROW(ContentFolder("castles_data", "/"), Error);
    EXPECT_THROW(ContentFolder(home / "typo", home / "castles"), Error);
}

}  // namespace
}  // namespace engine
