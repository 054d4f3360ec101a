#include <gtest/gtest.h>

#include "app/Play.h"
#include "engine/run/CommandLine.h"

namespace app {
namespace {

TEST(CommandLineTest, SaysWhichOptionIsWrong) {
    const struct {
        std::vector<std::string> texts;
        std::optional<int> code;
        const char* says;
    } cases[] = {
        {{"--headless", "--frames", "10", "--size=800x450"}, {}, ""},
        {{"--help"}, 0, ""},
        {{"--frames", "many"}, 2, "--frames: expected a whole number from 1, found \"many\""},
        {{"--frames", "0"}, 2, "expected a whole number from 1, found \"0\""},
        {{"--step", "-1"}, 2, "expected a number above 0"},
        {{"--step", "inf"}, 2, "expected a number above 0"},
        {{"--size", "800"}, 2, "expected WIDTHxHEIGHT"},
        {{"--services", "here"}, 2, "expected HOST:PORT"},
        {{"--services", "here:70000"}, 2, "expected a whole number from 1 to 65535"},
        {{"--headless", "--battel", "3"}, 2, "no option --battel"},
        {{"--frames"}, 2, "--frames needs a value"},
        {{"play"}, 2, "\"play\""},
    };
    for (const auto& c : cases) {
        std::vector<std::string> texts = c.texts;
        std::vector<char*> given = {const_cast<char*>("castles")};
        for (std::string& text : texts)
            given.push_back(text.data());
        given.push_back(nullptr);
        PlayOptions options;
        engine::CommandLine line("castles", "");
        options.AddTo(line);
        testing::internal::CaptureStderr();
        EXPECT_EQ(line.Read(static_cast<int>(given.size()) - 1, given.data()), c.code) << texts[0];
        EXPECT_NE(testing::internal::GetCapturedStderr().find(c.says), std::string::npos) << c.says;
    }
}

}  // namespace
}  // namespace app
