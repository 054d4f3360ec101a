#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "engine/rooms/RoomServer.h"
#include "engine/web/Web.h"
#include "remote/Invitation.h"
#include "services/Numbers.h"
#include "services/PlayerNumbers.h"
#include "services/Proofs.h"
#include "services/RefusalLog.h"
#include "services/ServicesClock.h"
#include "services/WebCall.h"
#include "services/database/Store.h"

namespace engine {
class Secrets;
}

namespace services {
class LocalService;

// All services of this process, with their database.
class LocalServices {
public:
    static LocalServices& Get();  // the services that answer the present run

    // machine: the machine's clock, in Unix seconds. sinceBoot: seconds since the machine was switched on. Without a
    // folder, everything is kept in memory. pace: how fast time passes in the match rooms, for tools.
    explicit LocalServices(std::function<double()> machine, std::filesystem::path folder = {},
                           std::function<double()> sinceBoot = {}, double pace = 1);
    LocalServices(const LocalServices&) = delete;
    LocalServices& operator=(const LocalServices&) = delete;
    ~LocalServices();

    void Serve(engine::Web& web);  // from now on, the services answer this run's local:// addresses
    void Step();                   // call it once a frame: it sends late answers and follows the machine's clock

    // Reads answers that replace the ordinary ones, from a file such as [{"service": "clans", "call": "clan/create",
    // "answer": {"error_code": 9}, "times": 1}]
    void ReadScript(const std::filesystem::path& file);

    template <class T>
    T& Add() {
        return static_cast<T&>(Add([]() -> std::unique_ptr<LocalService> { return std::make_unique<T>(); }));
    }
    LocalService& Of(std::string_view name) const;
    // Unix seconds: when these services started
    std::int64_t Began() const { return began; }
    std::int64_t Now() const { return past ? past : RealNow(); }
    std::int64_t RealNow() const { return static_cast<std::int64_t>(clock.Now()); }
    // While `work` runs, Now() returns `time`.
    void At(std::int64_t time, const std::function<void()>& work);
    const std::filesystem::path& Folder() const { return folder; }

    // A player's own key. It is made from a secret that isn't part of any copy of the game.
    std::string KeyOf(const std::string& playerId) const;

    // If a setting is wrong, names the file, the setting and what would be right; empty: all are fine.
    const std::string& WrongSetting() const { return wrongSetting; }

    // For the services program. Throws if the secret from which the players' keys are made is missing or belongs to
    // other services.
    void CheckKeys();

    // For the services program. Returns the keys that every game must know, and stores them in the services' folder.
    // areGiven: uses those of the file that the operator has named (--secrets); otherwise the folder's own, and for
    // missing ones those of the operator's own games.
    remote::Invitation Invite(bool areGiven);
    engine::Secrets& Keys() { return *keys; }
    // True if the operator's own games have the same keys, so that they need no invitation.
    bool KnowsUsersGames() const;

private:
    // null if there is no folder or its keys can't be read; then the user's own secrets are used
    const std::unique_ptr<engine::Secrets> keys;

public:
    engine::RoomServer rooms;
    Store store;
    PlayerNumbers playerNumbers;
    Numbers gameNumbers;

    Proofs proofs;
    RefusalLog refusals;

    // Remembers an order that a player has paid for. isDone: it was carried out, and gets the same `answer` if it
    // arrives again. Otherwise it is refused from now on, because the game gives the crystals back.
    void NoteOrder(const std::string& playerId, const std::string& id, bool isDone, const std::string& answer = {});
    // Empty if no answer was noted with the order.
    std::string AnswerTo(const std::string& playerId, const std::string& id);
    // True if the order was noted; with isDone, only if it was also carried out.
    bool HasOrder(const std::string& playerId, const std::string& id, bool isDone = false);

    struct Reply {
        engine::WebAnswer answer;
        double delay = 0;  // seconds
        bool silent = false;
    };
    Reply Ask(const WebCall& call);
    void CatchUp(const WebCall& call);  // called when a command has been checked, before it is carried out

private:
    LocalService& Add(std::unique_ptr<LocalService> (*make)());
    void Answer(const engine::WebRequest& request, engine::Web::Done done);
    void ReadSettings(LocalService& service) const;

    void NoteTime();

    ServicesClock clock;
    std::int64_t noted = 0;  // when the clock was last written to the database
    std::filesystem::path folder;
    std::int64_t past = 0;  // during At(): the time that Now() returns; otherwise 0
    std::int64_t began = 0;
    std::string wrongSetting;
    std::map<std::string, std::unique_ptr<LocalService>, std::less<>> services;
    // Delayed answers, by the time when they are due.
    std::multimap<double, std::pair<engine::Web::Done, engine::WebAnswer>> late;
};

}  // namespace services
