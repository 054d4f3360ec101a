#include <gtest/gtest.h>
#include <stdexcept>

#include "engine/data/Log.h"
#include "engine/data/Reports.h"
#include "foundation/Logger.h"
#include "tests/folder/TestRun.h"

namespace foundation {
namespace {

TEST(LoggerTest, WritesTagAndMessageAsTheyAre) {
    std::string heard;
    const engine::LogListener listener(
        [&](engine::LogLevel, const std::string& line) { heard += line.substr(line.find(' ') + 1) + "\n"; });
    Logger::Log("SaveFeature", "Local save loaded");
    Logger::Warning("", "{0} of 100%");
    Logger::Error("[StickersCache]", "");
    EXPECT_EQ(heard, "I SaveFeature: Local save loaded\nW : {0} of 100%\nE [StickersCache]: \n");
}

TEST(LoggerTest, TellsTheCrashReporterBeforeTheLog) {
    const engine::TestRun run;
    std::string heard;
    engine::Reports::Get().tell = [&](const std::string& text, const std::string&) {
        heard += "report " + text + "\n";
    };
    const engine::LogListener listener(
        [&](engine::LogLevel, const std::string& line) { heard += line.substr(line.find(' ') + 1) + "\n"; });
    Logger::Exception("ErrorAlert. AppController. Error loading bundles.");
    Logger::Exception(std::out_of_range("no such {0}"));
    EXPECT_EQ(heard,
              "report ErrorAlert. AppController. Error loading bundles.\n"
              "E Exception: ErrorAlert. AppController. Error loading bundles.\n"
              "report no such {0}\n"
              "E Exception: no such {0}\n");
}

}  // namespace
}  // namespace foundation
