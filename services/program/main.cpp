#include <atomic>
#include <charconv>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <getopt.h>
#include <thread>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Secrets.h"
#include "services/LocalServices.h"
#include "services/program/HttpDoor.h"

namespace {

constexpr char help[] =
    "Usage: services --port PORT --data DIR [options]\n"
    "Stands in for the remote services, so that several games can play together.\n"
    "Start these with --services 127.0.0.1:PORT and a --data of their own.\n"
    "\n"
    "  --port PORT       HTTP on this TCP port, match rooms on the same UDP port\n"
    "  --data DIR        where the services remember\n"
    "  --bind ADDRESS    who may ask; without it this machine alone\n"
    "  --script FILE     answers to give: [{\"service\": \"clans\", \"call\": \"clan/create\", \"answer\": ...}]\n"
    "  --secrets FILE    the keys shared with the game\n"
    "  --help            this text\n";

struct Options {
    int port = 0;
    std::string data, bind = "127.0.0.1", script, secrets;
};

// How the program ends, when not by a signal.
struct Exit {
    int code;
};

[[noreturn]] void Refuse(const std::string& why) {
    std::fprintf(stderr, "services: %s\nTry services --help.\n", why.c_str());
    throw Exit{2};
}

Options ReadOptions(int count, char** texts) {
    constexpr option known[] = {{"port", required_argument, nullptr, 'p'},
                                {"data", required_argument, nullptr, 'd'},
                                {"bind", required_argument, nullptr, 'b'},
                                {"script", required_argument, nullptr, 's'},
                                {"secrets", required_argument, nullptr, 'k'},
                                {"help", no_argument, nullptr, 'h'},
                                {nullptr, 0, nullptr, 0}};
    Options options;
    for (int found; (found = getopt_long(count, texts, "", known, nullptr)) != -1;)
        switch (found) {
            case 'p': {
                const char* end = optarg + std::strlen(optarg);
                if (std::from_chars(optarg, end, options.port).ptr != end || options.port < 1 || options.port > 65535)
                    Refuse(std::string("--port takes a number from 1 to 65535, not \"") + optarg + "\".");
                break;
            }
            case 'd':
                options.data = optarg;
                break;
            case 'b':
                options.bind = optarg;
                break;
            case 's':
                options.script = optarg;
                break;
            case 'k':
                options.secrets = optarg;
                break;
            case 'h':
                std::fputs(help, stdout);
                throw Exit{0};
            default:
                std::fputs("Try services --help.\n", stderr);
                throw Exit{2};
        }
    if (optind < count)
        Refuse(std::string("does not know what to do with \"") + texts[optind] + "\".");
    if (options.port == 0 || options.data.empty())
        Refuse("needs --port and --data.");
    return options;
}

volatile std::sig_atomic_t stopped = 0;

void Serve(const Options& options) {
    engine::Singles run;
    engine::Singles::Use(&run);
    const std::filesystem::path data = options.data;
    run.Put(std::make_unique<engine::Files>(data, data, data / "cache"));
    if (!options.secrets.empty())
        run.Put(std::make_unique<engine::Secrets>(options.secrets));
    const auto now = [] {
        return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
    };
    services::LocalServices services(now, data / "services");
    if (!options.script.empty())
        services.ReadScript(options.script);

    std::mutex lock;
    const services::HttpDoor door(services, lock, options.bind, options.port);
    services.rooms.Listen(options.bind, static_cast<std::uint16_t>(options.port));
    engine::Log(engine::LogLevel::Info,
                "The services answer at http://" + options.bind + ":" + std::to_string(door.Port()) + "/");
    std::signal(SIGINT, [](int) { stopped = 1; });
    std::signal(SIGTERM, [](int) { stopped = 1; });
    while (!stopped) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        const std::lock_guard guard(lock);
        services.Step();
        services.rooms.Step();
    }
}

}  // namespace

int main(int count, char** texts) {
    try {
        Serve(ReadOptions(count, texts));
        return 0;
    } catch (const Exit& exit) {
        return exit.code;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "services: %s\n", error.what());
        return 1;
    }
}
