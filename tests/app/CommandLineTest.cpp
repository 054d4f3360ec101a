#include <array>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "app/Classes.h"
#include "app/Play.h"
#include "engine/base/Error.h"
#include "engine/data/TempFolder.h"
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

TEST(PlayTest, AnInvitationWithoutAnAddressIsAnError) {
    PlayOptions options;
    options.invitation = "pasted";
    options.run.content = "nowhere";
    try {
        Play(options);
        ADD_FAILURE() << "he would wonder where his friends are";
    } catch (const engine::Error& error) {
        EXPECT_NE(std::string(error.what()).find("--services"), std::string::npos) << error.what();
    }
}

// The program that reads the log may end first, as in `./run 2>&1 | head`.
TEST(PlayTest, ContinuesWhenItsOutputIsClosed) {
    const engine::TempFolder folder;
    const pid_t game = fork();
    if (game == 0) {
        std::array<int, 2> pipe{};
        if (::pipe(pipe.data()) != 0 || close(pipe[0]) != 0 || dup2(pipe[1], STDERR_FILENO) < 0)
            _exit(1);
        RegisterClasses();
        PlayOptions options;
        options.PlayHeadless();
        options.run.scene = "Start";
        options.run.data = folder.Path() / "data";
        options.frames = 5;
        _exit(Play(options));
    }
    int status = 0;
    waitpid(game, &status, 0);
    EXPECT_TRUE(WIFEXITED(status)) << "signal " << WTERMSIG(status);
    EXPECT_EQ(WEXITSTATUS(status), 0);
}

}  // namespace
}  // namespace app
