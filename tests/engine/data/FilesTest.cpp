/*
 * Checks that Files keeps names inside their folder, replaces a file completely or not at all, and
 * guards its data folder against a second run. The fixture works in a temporary folder, and most
 * tests compare what Saved returns before and after an operation. Failures are provoked with the
 * means of the system: killed child processes, a limit on file size, and folders or files that
 * stand in the way.
 */
#include <fcntl.h>
#include <fstream>
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/ptrace.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/TempFolder.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

class FilesTest : public testing::Test {
protected:
    // Must stand before files and save, whose initial values are made from it in this order.
    TempFolder folder;
    Files files{"content", folder.Path() / "data", folder.Path() / "cache"};
    const fs::path save = files.Path(Root::Data, "saves/castle.json");

    std::string Saved() const { return files.Read(save).value_or("nothing"); }
};

TEST_F(FilesTest, NamesFromOutsideStayInTheirFolder) {
    EXPECT_EQ(Files("content/", folder.Path() / "other/", folder.Path() / "cache/").Path(Root::Shipped), "content")
        << "so others can lie beside it";
    for (const char* good : {"a", "a/b.json", "..a/b..", ".hidden", "burg mit ä", "a:b"})
        EXPECT_EQ(files.Path(Root::Cache, good), folder.Path() / "cache" / good);
    // Even "a/.." is refused, although it would not leave the folder. Dots within a longer name,
    // as in "..a", are allowed above.
    for (const std::string bad : {"..", "../a", "a/../../b", "a/..", "/etc/passwd", "a//b", "a/", "a\\..\\b", "/"})
        EXPECT_THROW(files.Path(Root::Cache, bad), Error) << bad;
    // The length is needed because a plain literal would end at the zero byte and give the valid
    // name "a".
    EXPECT_THROW(files.Path(Root::Data, std::string("a\0b", 3)), Error);
}

TEST_F(FilesTest, ReadsWhatIsThere) {
    EXPECT_FALSE(files.Read(save));
    EXPECT_FALSE(files.Read(save / "below"));
    files.Replace(save, std::string("a\0b", 3));
    EXPECT_EQ(Saved(), std::string("a\0b", 3));
    files.Replace(save, "");
    // An empty file gives an empty text, while a missing one gives no value.
    EXPECT_EQ(files.Read(save), "");
    EXPECT_THROW(files.Read(save.parent_path()), Error);
    const fs::path huge = files.Path(Root::Data, "huge");
    files.Replace(huge, "");
    fs::resize_file(huge, 300 << 20);
    EXPECT_THROW(files.Read(huge), Error);
}

// Kills a hundred processes that write the file, at different moments of their work.
TEST_F(FilesTest, AKilledWriterLeavesTheOldFileOrTheNewOne) {
    std::string old = "nothing";
    int kept = 0, replaced = 0;
    // Here calls is the number of stops a writer may pass before it is killed. It grows by one
    // with each writer, so the kills move step by step through the work of Replace.
    for (int kills = 0, calls = 0; kills < 100; ++calls) {
        // Length and letter depend on calls, so neighbouring writers differ: number 27 writes
        // 100,027 times "b".
        const std::string fresh(100'000 + calls, static_cast<char>('a' + calls % 26));
        const pid_t writer = fork();
        if (writer == 0) {
            if (ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) != 0)
                _exit(1);
            // Hands control to the parent before Replace begins.
            raise(SIGSTOP);
            files.Replace(save, fresh);
            _exit(0);
        }
        int status = 0;
        waitpid(writer, &status, 0);
        if (WIFEXITED(status))
            GTEST_SKIP() << "This system does not let a process watch its child.";
        for (int i = 0; i < calls && WIFSTOPPED(status); ++i) {
            // Lets the writer run to the beginning or the end of its next system call, so kills
            // fall on both sides of a call.
            ptrace(PTRACE_SYSCALL, writer, nullptr, nullptr);
            waitpid(writer, &status, 0);
        }
        if (WIFSTOPPED(status)) {
            kill(writer, SIGKILL);
            waitpid(writer, &status, 0);
            ++kills;
        } else {
            calls = -1;  // this process has finished, so the next one is killed at its beginning again
        }
        const std::string now = Saved();
        ASSERT_TRUE(now == old || now == fresh) << "killed at call " << calls << ", left " << now.size() << " bytes";
        // More than 40 of each result are required below, so the kills must fall both before and
        // after the moment of replacement.
        ++(now == old ? kept : replaced);
        old = now;
    }
    EXPECT_GT(kept, 40);
    EXPECT_GT(replaced, 40);
}

TEST_F(FilesTest, AFailedReplacementLeavesTheOldFile) {
    files.Replace(save, "old");

    const fs::path inTheWay = save.string() + ".new";
    fs::create_directories(inTheWay);
    EXPECT_THROW(files.Replace(save, "new", ".new"), Error) << "cannot be opened";

    // Exceeding the limit would otherwise end the process; with the signal ignored, the write
    // fails with an error instead.
    signal(SIGXFSZ, SIG_IGN);
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // Lowers just the soft limit. The hard one stays, so the old value can be set again.
    const rlimit full{4096, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    EXPECT_THROW(files.Replace(save, std::string(10'000, 'n')), Error) << "the disk is full";
    setrlimit(RLIMIT_FSIZE, &before);
    signal(SIGXFSZ, SIG_DFL);

    EXPECT_EQ(Saved(), "old");
    EXPECT_FALSE(fs::exists(save.string() + ".tmp"));

    fs::create_directories(files.Path(Root::Data, "folder/full"));
    EXPECT_THROW(files.Replace(files.Path(Root::Data, "folder"), "new"), Error) << "cannot be renamed";
}

// A file in place of the folder stands for a disk that can't be written.
TEST_F(FilesTest, AReadOnlyFolderCanStillBeRead) {
    const fs::path locked = folder.Path() / "locked";
    std::ofstream(locked) << "no folder";
    Files inVain("content", locked / "data", folder.Path() / "cache");
    EXPECT_EQ(inVain.Read(inVain.Path(Root::Data, "castle.json")), std::nullopt);
    EXPECT_FALSE(Files::TryReplace(inVain.Path(Root::Data, "castle.json"), "new"));
    EXPECT_THROW(Files("content", folder.Path() / std::string(300, 'x'), folder.Path() / "cache"), Error)
        << "he has nothing there, and would not know why";
}

TEST_F(FilesTest, ASecondRunIsRefusedAndAnOldCacheIsDeleted) {
    const fs::path old = files.Path(Root::Cache, "pages/old.png"), fresh = files.Path(Root::Cache, "pages/new.png");
    files.Replace(old, "old");
    files.Replace(fresh, "new");
    // Sets the times of last access and last change to September 2001.
    const timespec longAgo[2] = {{1'000'000'000, 0}, {1'000'000'000, 0}};
    utimensat(AT_FDCWD, old.c_str(), longAgo, 0);

    // The fixture's own Files still uses this data folder. The refused run must not touch the
    // cache either, so the old page is still there.
    EXPECT_THROW(Files("content", folder.Path() / "data", folder.Path() / "cache"), Error);
    EXPECT_TRUE(fs::exists(old));
    Files second("content", folder.Path() / "data2", folder.Path() / "cache");
    EXPECT_FALSE(fs::exists(old));
    EXPECT_TRUE(fs::exists(fresh));
}

}  // namespace
}  // namespace engine
