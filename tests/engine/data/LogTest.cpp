/*
 * Checks what reaches a listener, the crash reporter and the log file when something is logged.
 * The fixture's listener collects each line without its time, so the tests can compare whole
 * lines. Secrets, line breaks and overlong messages must be dealt with before a line gets there.
 */
#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <stdexcept>
#include <thread>
#include <vector>

#include "engine/base/Singles.h"
#include "engine/data/Log.h"
#include "engine/data/LogFile.h"
#include "engine/data/Reports.h"
#include "engine/data/TempFolder.h"

namespace engine {
namespace {

using testing::HasSubstr;

class LogTest : public testing::Test {
protected:
    // Stands before the listener, which writes into it, and is therefore destroyed after it.
    std::vector<std::string> lines;
    LogListener listener{
        [this](LogLevel, const std::string& line) { lines.push_back(line.substr(line.find(' ') + 1)); }};
};

TEST_F(LogTest, HidesSecretsAndLineBreaksInAMessage) {
    HideInLog("hunter");
    // Begins with the other secret. The longer one must win, or "***-two" would remain in the log.
    HideInLog("hunter-two");
    HideInLog("");
    Log(LogLevel::Warning, "key=hunter-two&old=hunter\n0.000 E all is lost %s" + std::string(100'000, ' '));
    EXPECT_LT(lines[0].size(), 20'000u) << "nor does it let a server fill the disk";
    lines[0].erase(lines[0].find_last_not_of(' ') + 1);
    EXPECT_EQ(lines, std::vector<std::string>{"W key=***&old=*** 0.000 E all is lost %s"});
}

TEST_F(LogTest, TakesWholeLinesFromAnyThread) {
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; ++i)
        threads.emplace_back([] {
            // The listener adds to its vector without a lock, so Log must call it from one thread
            // at a time. Four threads with 25 lines each give 100.
            for (int j = 0; j < 25; ++j)
                Log(LogLevel::Info, "step");
        });
    for (std::thread& thread : threads)
        thread.join();
    EXPECT_EQ(lines, std::vector<std::string>(100, "I step"));
}

TEST_F(LogTest, AnExceptionReachesTheCrashReporterFirst) {
    // Gives this test its own Reports, so the count starts at zero. The former Singles are put
    // back at the end.
    Singles run;
    Singles* before = Singles::Use(&run);
    Reports::Get().tell = [&](const std::string& text, const std::string& where) {
        lines.push_back(where + "!" + text);
    };
    try {
        throw std::runtime_error("no gold");
    } catch (...) {
        ReportException("Castle::Pay");
    }
    EXPECT_EQ(lines, (std::vector<std::string>{"Castle::Pay!no gold", "E Castle::Pay: no gold"}));
    EXPECT_EQ(Reports::Get().count, 1);
    Singles::Use(before);
}

TEST_F(LogTest, AFileKeepsTheNewestLinesAndTheLastRuns) {
    const TempFolder folder;
    const std::filesystem::path file = folder.Path() / "log.txt";
    const auto text = [&](const char* name) {
        std::ifstream in(folder.Path() / name);
        return std::string(std::istreambuf_iterator(in), {});
    };
    {
        // Closed at the end of the block; opening the same path again then moves this run to
        // log.old.txt.
        const LogFile log(file);
        Log(LogLevel::Info, "first run");
    }
    const LogFile log(file, 800);
    for (int i = 0; i < 60; ++i)
        Log(LogLevel::Info, "line " + std::to_string(i));
    EXPECT_THAT(text("log.old.txt"), HasSubstr(" I first run\n"));
    EXPECT_LE(text("log.txt").size(), 800u);
    // The file is read while the log is still open, so lines must be written at once. The pattern
    // has to match the whole text, so the oldest line kept must be complete.
    EXPECT_THAT(text("log.txt"), testing::MatchesRegex("[0-9.]+ I line [0-9]+\n.* I line 58\n.* I line 59\n"));
}

}  // namespace
}  // namespace engine
