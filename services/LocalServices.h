#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>

#include "engine/rooms/RoomServer.h"
#include "engine/web/Web.h"
#include "services/WebCall.h"

namespace services {
class LocalService;

// All the services of this process. They outlive the runs that ask them.
class LocalServices {
public:
    static LocalServices& Get();  // those that answer this run

    // now: Unix seconds that pass as real time does. Without a folder everything is kept in memory alone.
    explicit LocalServices(std::function<double()> now, std::filesystem::path folder = {});
    LocalServices(const LocalServices&) = delete;
    LocalServices& operator=(const LocalServices&) = delete;
    ~LocalServices();

    void Serve(engine::Web& web);  // from now on they answer this run's local:// addresses
    void Step();                   // once a frame: late answers, and what they remember into its files

    // A file of [{"service": "clans", "call": "clan/create", "answer": {"error_code": 9}, "times": 1}]
    void ReadScript(const std::filesystem::path& file);

    template <class T>
    T& Add() {  // with what it remembers, if that can be read
        return static_cast<T&>(Add([]() -> std::unique_ptr<LocalService> { return std::make_unique<T>(); }));
    }
    LocalService& Of(std::string_view name) const;
    std::int64_t Now() const { return static_cast<std::int64_t>(now()); }
    const std::filesystem::path& Folder() const { return folder; }

    engine::RoomServer rooms;  // the match rooms

    struct Reply {
        engine::WebAnswer answer;
        double delay = 0;  // seconds
        bool silent = false;
    };
    Reply Ask(const WebCall& call);

private:
    LocalService& Add(std::unique_ptr<LocalService> (*make)());
    void Answer(const engine::WebRequest& request, engine::Web::Done done);
    bool Read(LocalService& service);
    void Write();
    std::filesystem::path FileOf(const LocalService& service) const;

    std::function<double()> now;
    std::filesystem::path folder;
    std::map<std::string, std::unique_ptr<LocalService>, std::less<>> services;
    std::map<std::string, std::string> written;                                   // as it stands in the files
    std::multimap<double, std::pair<engine::Web::Done, engine::WebAnswer>> late;  // by the time when they are due
    double lastWrite = 0;
    bool asked = false;  // since the last write
};

}  // namespace services
