/*
 * Starts a separate player process again and again, kills it after a random time, and compares
 * what it printed with what the services in this process have counted. Live runs one such life and
 * returns its output. The test reads that output line by line and carries its findings from life
 * to life, because the phone's folder stays the same. The test takes the mutex that HttpDoor was
 * also given whenever it touches the services during a life.
 */
#include <algorithm>
#include <array>
#include <chrono>
#include <csignal>
#include <cstdlib>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <random>
#include <sstream>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Secrets.h"
#include "services/Backend.h"
#include "services/LocalServices.h"
#include "services/Publish.h"
#include "services/program/HttpDoor.h"
#include "tests/folder/TestRun.h"

namespace app {
namespace {

using engine::Json;

// One player on one phone, whose game is killed again and again. KILLS in the environment sets how often.
class KilledTest : public testing::Test {
protected:
    // The player opens the same file without Missing::Create, so these names are asked for here,
    // before the first player starts.
    KilledTest() {
        run.singles.Put(std::make_unique<engine::Secrets>(secrets, engine::Secrets::Missing::Create));
        engine::Secrets::Get().Of("backend");
        engine::Secrets::Get().Of("saves");
        engine::Secrets::Get().Of("time");
        engine::Secrets::Get().Of("game");
        engine::Secrets::Get().Of("place");
    }

    // Returns all that the player wrote before it died. Reading blocks until then, so a second
    // thread does the killing.
    std::string Live(const std::string& work, std::chrono::milliseconds time) {
        std::array<int, 2> pipe{};
        EXPECT_EQ(::pipe(pipe.data()), 0);
        const pid_t player = fork();
        if (player == 0) {
            dup2(pipe[1], STDOUT_FILENO);
            close(pipe[0]), close(pipe[1]), close(STDERR_FILENO);
            execl(PLAYER, PLAYER, phone.c_str(), address.c_str(), secrets.c_str(), work.c_str(), nullptr);
            // Reached only if execl fails. _exit skips the exit handlers and buffers that the
            // child inherited from the test.
            _exit(1);
        }
        // As long as this process held a writing end, read would never report the end of the
        // output.
        close(pipe[1]);
        std::thread killer([&] {
            std::this_thread::sleep_for(time);
            kill(player, SIGKILL);
        });
        std::string said;
        std::array<char, 4096> part{};
        for (ssize_t count = 1; count > 0;) {
            count = read(pipe[0], part.data(), part.size());
            said.append(part.data(), count > 0 ? static_cast<std::size_t>(count) : 0);
        }
        // The join comes before waitpid: until it is waited for, a dead child keeps its process
        // number, so the signal can't hit another process.
        killer.join();
        waitpid(player, nullptr, 0);
        close(pipe[0]);
        return said;
    }

    void OfferContent(int number) {
        const std::filesystem::path content = run.folder.Path() / "new content";
        std::filesystem::create_directories(content / "config");
        for (const auto& entry : std::filesystem::directory_iterator("content/config"))
            std::filesystem::copy(entry.path(), content / "config" / entry.path().filename(),
                                  std::filesystem::copy_options::overwrite_existing);
        // A new number makes each offer differ from the one before it.
        engine::Files::Replace(content / "config/number.txt", std::to_string(number));
        services::Publish(content, run.folder.Path() / "services");
    }

    // The order of these members matters: the paths need the folder, the door needs the services
    // and the lock, and the address needs the door's port.
    engine::TestRun run;
    const std::string phone = run.folder.Path() / "phone", secrets = run.folder.Path() / "settings/secrets.json";
    services::LocalServices services{[] { return static_cast<double>(std::time(nullptr)); },
                                     run.folder.Path() / "services"};
    std::mutex lock;
    services::HttpDoor door{services, lock, "127.0.0.1", 0};
    const std::string address = "127.0.0.1:" + std::to_string(door.Port());
};

TEST_F(KilledTest, ProgressStaysCompleteAndNothingIsGivenTwiceWhenTheGameIsKilled) {
    const char* wanted = std::getenv("KILLS");
    const int kills = wanted ? std::atoi(wanted) : 8;
    std::mt19937 dice(7);
    // The price must equal Gallery::price in the player, since the check below turns uses of codes
    // into money.
    constexpr int paintings = 2'000, price = 10;
    auto& backend = dynamic_cast<services::Backend&>(services.Of("backend"));
    for (int number = 1; number <= paintings; ++number)
        backend.codes["PAINTING" + std::to_string(number)] = Json::object();
    std::int64_t spent = 0;
    std::int64_t kept = 0;  // the player's last frame that is certainly on the phone's disk
    bool mayBeOlder = false, hasPlayed = false;
    // On a busy machine, the test may kill the game before it has saved and paid anything. Then more lives follow,
    // which last longer.
    for (int life = 0; life < kills || ((!hasPlayed || !spent) && life < 5 * kills); ++life) {
        const std::string code = "CODE" + std::to_string(life);
        {
            const std::lock_guard guard(lock);
            backend.codes[code] = {{"name", code}};
            if (life % 4 == 0)
                OfferContent(life);
        }
        // Extra lives last longer: with 8 kills, life 9 may take 3'000 * (1 + 9 / 8) = 6'000 ms.
        const int most = (life % 4 == 0 ? 1'500 : 3'000) * (1 + life / kills);
        const std::string said = Live(code, std::chrono::milliseconds(std::uniform_int_distribution(100, most)(dice)));
        // The kill may cut the last line short, so only whole lines count. Without any line break,
        // npos + 1 wraps to 0 and nothing is read.
        std::istringstream lines(said.substr(0, said.rfind('\n') + 1));
        std::string what;
        for (std::int64_t turn = 0; lines >> what >> turn;) {
            SCOPED_TRACE("life " + std::to_string(life) + ": " + what + " " + std::to_string(turn));
            EXPECT_NE(what, "broken");
            EXPECT_NE(what, "twice");
            if (what == "spent") {
                const std::lock_guard guard(lock);
                spent = std::max(spent, turn);
                // A kill may come after a code is used but before the payment is saved, so less
                // may be spent. With 37 codes used, 370 is the most allowed.
                EXPECT_LE(turn, price * backend.codeUses.Count("name like 'PAINTING%'")) << "for nothing";
                continue;
            }
            // This check must precede the assignment to `kept`. An import may bring back an older
            // save, which is accepted until the next "begins".
            if (what == "begins")
                EXPECT_TRUE(turn >= kept || mayBeOlder) << kept << " was on the disk";
            if (what == "begins" || what == "saved")
                kept = turn;
            mayBeOlder = what == "imports" || (mayBeOlder && what != "begins");
            hasPlayed |= what == "saved";
        }
    }
    // Without these two, lives that were too short to do anything would pass.
    EXPECT_TRUE(hasPlayed);
    EXPECT_GT(spent, 0);
}

}  // namespace
}  // namespace app
