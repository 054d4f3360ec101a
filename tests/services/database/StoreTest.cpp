/*
 * Checks that Store keeps its rows when the code, the process, the file or the disk lets it down.
 * Most tests write small rows to the table people through Put, close or kill the store, harm its
 * files if needed, and open it again to see what is left. A Change groups several writes, which
 * are undone unless Keep is called. Processes are killed in forked children, so that the test
 * itself lives on to look at the files.
 */
#include <csignal>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "engine/data/TempFolder.h"
#include "services/database/Store.h"

namespace services {
namespace {

// Old and New describe the same table as older and newer code would. The values set in New are
// what a row gets that was stored without these columns.
struct Old {
    void Describe(engine::Archive& row) { row("name", name)("gold", gold); }
    std::string name;
    int gold = 0;
};
struct New : Old {
    void Describe(engine::Archive& row) {
        Old::Describe(row);
        row("look", look)("luck", luck)("level", level);
    }
    engine::Json look = {{"hat", 1}};
    std::optional<double> luck;
    int level = 7;
};

// Fits the table to the columns of T first, so it can be called on an empty store and on one that
// older code has written. A row with the same name is replaced, not added.
template <class T>
void Put(Store& store, const T& row) {
    store.Fit("people", Columns::Of<T>(), {"gold"});
    store.Run(Columns::Of<T>().Upsert("people"), row);
}

TEST(StoreTest, NewerCodeReadsTheRowsOfOlderCode) {
    const engine::TempFolder folder;
    // The folder "a" does not exist yet, so the store has to create it.
    const std::filesystem::path file = folder.Path() / "a" / "store.db";
    {
        Store store(file);
        Put(store, Old{"Falk", 5});
        Put(store, Old{"Falk", 6});
    }
    Store store(file);
    Put(store, New{{"Greta", 9}, {{"hat", 2}}, 0.5, 8});
    const auto all = store.Read<New>("select * from people order by gold");
    ASSERT_EQ(all.size(), 2u);
    EXPECT_EQ(all[0].gold, 6);
    EXPECT_EQ(all[0].level, 7) << "as a new one";
    EXPECT_EQ(all[0].look["hat"], 1);
    EXPECT_FALSE(all[0].luck);
    EXPECT_EQ(all[1].look["hat"], 2);
    EXPECT_EQ(all[1].luck, 0.5);
}

// Without a path the store needs no file. In the second half the inner change is undone although
// the outer one is kept: Falk still has 5, Greta's 1 is added, and the sum is 6.
TEST(StoreTest, AChangeIsWholeOrNothing) {
    Store store;
    const auto count = [&] { return store.Read<std::int64_t>("select total(gold) from people").at(0); };
    Put(store, Old{"Falk", 5});
    {
        const Store::Change change(store);
        Put(store, Old{"Falk", 0});
    }
    EXPECT_EQ(count(), 5);
    Store::Change change(store);
    Put(store, Old{"Greta", 1});
    {
        const Store::Change within(store);
        Put(store, Old{"Falk", 0});
    }
    change.Keep();
    EXPECT_EQ(count(), 6);
    EXPECT_THROW(store.Run("select nonsense"), engine::Error);
}

// Gold only moves from one player to the other, so the sum must stay the same.
TEST(StoreTest, SavedDataSurvivesAKillAtAnyMoment) {
    const engine::TempFolder folder;
    const std::filesystem::path file = folder.Path() / "store.db";
    {
        Store store(file);
        Put(store, Old{"Falk", 1'000'000});
        Put(store, Old{"Greta", 0});
    }
    int told = 0;
    for (int life = 0; life < 20; ++life) {
        int pipe[2];
        ASSERT_EQ(::pipe(pipe), 0);
        // No store is open in the parent at this moment, because an SQLite connection must not be
        // carried into a forked process.
        const pid_t child = fork();
        if (child == 0) {
            Store store(file);
            for (int gold = told + 1;; ++gold) {
                Store::Change change(store);
                Put(store, Old{"Falk", 1'000'000 - gold});
                Put(store, Old{"Greta", gold});
                change.Keep();
                // Reports the amount only after Keep, so whatever the parent has read must be in
                // the file.
                if (write(pipe[1], &gold, sizeof gold) != sizeof gold)
                    _exit(1);
            }
        }
        ::close(pipe[1]);
        // Waits for the first saved change, so each life adds at least one. The pause then grows
        // from 0 to 19 milliseconds, to kill the child at different moments.
        ASSERT_EQ(read(pipe[0], &told, sizeof told), sizeof told);
        usleep(1'000 * life);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        // Reads on to the last report. This ends because the child is dead and the parent has
        // closed its own writing end.
        while (read(pipe[0], &told, sizeof told) == sizeof told) {
        }
        ::close(pipe[0]);
        Store store(file);
        const auto people = store.Read<Old>("select * from people order by name");
        EXPECT_EQ(people[0].gold + people[1].gold, 1'000'000);
        // The store may be ahead of the report, if the child was killed between Keep and write.
        EXPECT_GE(people[1].gold, told);
        told = people[1].gold;
    }
    EXPECT_GT(told, 20);
}

TEST(StoreTest, UndamagedRowsOfADamagedFileAreKept) {
    const engine::TempFolder folder;
    const std::filesystem::path file = folder.Path() / "store.db";
    constexpr int people = 5'000;
    {
        Store store(file);
        Store::Change change(store);
        for (int i = 0; i < people; ++i)
            Put(store, Old{"No. " + std::to_string(i), 1});
        store.Run("create table coins(id integer primary key, value real)");
        store.Run("insert into coins values(1, 0.5)");
        change.Keep();
    }
    const auto size = std::filesystem::file_size(file);
    // Overwrites 9'000 bytes in the middle of the closed file. What can still be read must move to
    // a new file, including the table coins, which was not made by Fit.
    std::fstream(file, std::ios::in | std::ios::out | std::ios::binary).seekp(size / 2) << std::string(9'000, 'x');
    {
        Store store(file);
        EXPECT_EQ(store.Read<double>("select value from coins"), std::vector{0.5});
        EXPECT_GT(store.Read<std::int64_t>("select count(*) from people").at(0), people / 4);
        Put(store, Old{"Falk", 5});
    }
    EXPECT_TRUE(std::filesystem::exists(file.string() + ".bad"));

    // Now nothing of the old content is left, so the store has to begin anew instead of failing.
    std::ofstream(file) << std::string(10'000, 'x');
    Store store(file);
    Put(store, Old{"Falk", 5});
    EXPECT_EQ(store.Read<std::int64_t>("select count(*) from people").at(0), 1);
}

// The copied files are like those that killed services leave: the latest changes are only in the journal.
TEST(StoreTest, ADamagedJournalIsReported) {
    const engine::TempFolder folder;
    const std::filesystem::path file = folder.Path() / "store.db", journal = file.string() + "-wal";
    std::string log;
    const engine::LogListener ear([&log](engine::LogLevel, const std::string& line) { log += line; });
    // The whole copy has to come first, since the log is never emptied between the rounds.
    for (const bool isDamaged : {false, true}) {
        const std::filesystem::path copy = folder.Path() / (isDamaged ? "damaged.db" : "whole.db");
        {
            Store store(file);
            for (int i = 0; i < 100; ++i)
                Put(store, Old{"No. " + std::to_string(i), 1});
            // Copied while the store is open, because closing it would move the journal's content
            // into the main file.
            std::filesystem::copy_file(file, copy);
            std::filesystem::copy_file(journal, copy.string() + "-wal");
        }
        if (isDamaged)
            std::fstream(copy.string() + "-wal", std::ios::in | std::ios::out | std::ios::binary)
                    .seekp(std::filesystem::file_size(copy.string() + "-wal") / 2)
                << "x";
        const Store store(copy);
        EXPECT_EQ(log.find("damaged.db-wal is damaged") != log.npos, isDamaged) << log;
    }
}

// While this object exists, no file can grow.
class NoRoom {
public:
    NoRoom() {
        getrlimit(RLIMIT_FSIZE, &before);
        // Only the soft limit becomes 0. The hard limit stays, so the destructor can raise the
        // soft one again.
        const rlimit nothing{0, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &nothing);
    }
    NoRoom(const NoRoom&) = delete;
    NoRoom& operator=(const NoRoom&) = delete;
    ~NoRoom() {
        setrlimit(RLIMIT_FSIZE, &before);
        std::signal(SIGXFSZ, handler);
    }

private:
    rlimit before{};
    // Set before the constructor's body lowers the limit. Writing beyond the limit sends SIGXFSZ,
    // which would end the process; ignored, it lets the write fail with an error that the store
    // can handle.
    const sighandler_t handler = std::signal(SIGXFSZ, SIG_IGN);
};

// Earlier data can still be read, and new data is kept until the store is closed.
TEST(StoreTest, WorksOnAFullDisk) {
    const engine::TempFolder folder;
    const std::filesystem::path file = folder.Path() / "store.db";
    if (const pid_t killed = fork(); killed == 0) {  // the killed process leaves its data only in the journal
        // Never deleted, and _exit runs no destructors, so the store is not closed properly.
        auto* store = new Store(file);
        Put(*store, Old{"Falk", 5});
        _exit(0);
    } else {
        waitpid(killed, nullptr, 0);
    }
    for (const bool isFullBefore : {true, false}) {
        std::optional<NoRoom> full;
        if (isFullBefore)
            full.emplace();
        // Declared after full and therefore closed before it, while there is still no room.
        // Greta's 6 is lost each time, so both rounds start with 5 and reach 11.
        Store store(file);
        EXPECT_EQ(store.WhyNotKept().empty(), !isFullBefore);
        if (!full)
            full.emplace();
        store.Begin([&store] { Put(store, Old{"Greta", 6}); });
        EXPECT_EQ(store.Read<double>("select total(gold) from people").at(0), 11) << isFullBefore;
        EXPECT_FALSE(store.WhyNotKept().empty());
    }
    Store store(file);
    EXPECT_EQ(store.Read<double>("select total(gold) from people").at(0), 5);
}

}  // namespace
}  // namespace services
