#include "services/Backup.h"

#include <ctime>
#include <nlohmann/json.hpp>
#include <optional>
#include <set>
#include <string>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Secrets.h"
#include "engine/data/TempFolder.h"
#include "engine/data/Zip.h"
#include "remote/Invitation.h"
#include "services/PlayerNumbers.h"
#include "services/Saves.h"
#include "services/database/Store.h"

namespace services {

namespace fs = std::filesystem;

// The services may be changing the saves at the same time. A file that has disappeared meanwhile isn't needed.
static void CopyFile(const fs::path& from, const fs::path& to) {
    std::error_code error;
    fs::copy_file(from, to, error);
    if (error && error != std::errc::no_such_file_or_directory)
        throw fs::filesystem_error("cannot copy", from, to, error);
}

static void CopySaves(const fs::path& from, const fs::path& to) {
    fs::create_directory(to);
    for (const fs::directory_entry& entry : fs::directory_iterator(from))
        CopyFile(entry, to / entry.path().filename());
}

void BackUp(const fs::path& data, const fs::path& copy) {
    const std::string base = "services.db";
    const fs::path from = data / "services", to = copy / "services", fresh = copy / "services.new";
    if (!fs::exists(from / base))
        throw engine::Error(data.string() + ": no services have ever run with this folder as their --data");
    if (fs::exists(to))
        throw engine::Error(to.string() + " is there already; each copy needs a folder of its own");
    if (const fs::path within = fs::weakly_canonical(copy).lexically_relative(fs::canonical(from));
        *within.begin() != "..")
        throw engine::Error(copy.string() + " is inside " + from.string() + ", the folder to copy; choose another one");
    fs::remove_all(fresh);
    fs::create_directories(fresh);
    fs::permissions(fresh, fs::perms::owner_all);
    Store::Copy(from / base, fresh / base);
    if (!fs::exists(from / "keys.json") &&
        Store(fresh / base).Read<std::int64_t>("select count(*) from players")[0] > 0)
        throw LostKeys(from / "keys.json", "is missing");
    const std::set<std::string> notFiles{base, base + "-wal", base + "-shm", ".lock"};
    for (const fs::directory_entry& entry : fs::directory_iterator(from)) {
        const std::string name = entry.path().filename().string();
        if (notFiles.contains(name))
            continue;
        if (name == "saves")
            CopySaves(entry, fresh / name);
        else if (entry.is_directory())
            fs::copy(entry, fresh / name, fs::copy_options::recursive);
        else
            CopyFile(entry, fresh / name);
    }
    PlayerNumbers(fresh).LeapAhead(std::time(nullptr));
    fs::rename(fresh, to);  // until then, an incomplete copy is recognised by its other name
}

// Returns a player's castle as an archive for his new computer; empty if the file contains no castle. The archive also
// contains the mark by which his old game knew the services, if that wasn't their seal.
static std::string ForNewComputer(const fs::path& castle, const remote::Invitation& known) {
    constexpr const char* state = "main.state";
    std::optional<std::string> text;
    try {
        text = engine::ReadFromZip(engine::Files::Read(castle).value_or(""), state);
    } catch (const engine::Error& error) {
        engine::Log(engine::LogLevel::Warning, castle.string() + " is damaged: " + error.what());
    }
    if (!text)
        return {};
    const std::int64_t now = std::time(nullptr);
    std::vector<engine::ZipEntry> entries{{state, *text, now}};
    if (!known.mark.empty())
        entries.push_back({"invitations.json", engine::WriteJson({{"castle", known.Word()}}), now});
    return engine::PackZip(entries);
}

std::vector<fs::path> TakeCastles(const fs::path& data, const std::string& name, const fs::path& to,
                                  const std::string& seal, int port) {
    const fs::path from = data / "services", base = from / "services.db";
    if (!fs::exists(base))
        throw engine::Error(data.string() + ": no services have ever run with this folder as their --data");
    std::string mark = port > 0 ? "127.0.0.1:" + std::to_string(port) : std::string();
    // The keys may be missing; the castles can still be copied then.
    if (const fs::path file = from / "keys.json"; port == 0 && fs::exists(file))
        if (engine::Secrets keys(file); keys.Has("mark"))
            mark = keys.Of("mark");  // the services' name for games before 1.2
    const engine::TempFolder folder;
    Store::Copy(base, folder.Path() / "services.db");
    std::vector<fs::path> taken;
    for (const std::string& id : Store(folder.Path() / "services.db")
                                     .Read<std::string>("select player_id from players where nick = ?1 collate nocase "
                                                        "or player_id = ?1 order by last_online_date desc",
                                                        name))
        for (int daysOld = 0; daysOld <= Saves::daysKept; ++daysOld) {
            const fs::path castle = Saves::CastleOf(id, from, daysOld);
            if (!fs::exists(castle))
                continue;
            const std::string archive = ForNewComputer(castle, {.mark = mark, .seal = seal});
            if (archive.empty())  // this file contains no castle, but an older one or another player's may
                continue;
            taken.push_back(to / ("castle-" + id + (daysOld > 0 ? "-" + std::to_string(daysOld) : "") + ".zip"));
            engine::Files::Replace(taken.back(), archive, ".tmp", engine::Readers::Owner);
        }
    if (taken.empty())
        throw engine::Error("The services keep no castle of \"" + name +
                            "\". Write the name as the game shows it, or the player's number.");
    return taken;
}

void CheckFolder(const fs::path& data) {
    const fs::path folder = data / "services", keys = folder / "keys.json", base = folder / "services.db";
    if (!fs::exists(folder) && fs::exists(data / "services.new"))
        throw engine::Error(data.string() +
                            " contains only a part of a copy. Make the copy again, or use another one.");
    const bool hasHadPlayers = PlayerNumbers(folder).HaveBegun();
    if (fs::exists(base) && !Store::CanBeRescued(base, hasHadPlayers ? "players" : ""))
        throw engine::Error(base.string() +
                            " is damaged, and it contains all players. Restore the folder from a copy. If you have "
                            "none, remove this file: players then keep their numbers, but lose their cups and clans.");
    if (!fs::exists(keys))
        return;
    const std::optional<std::string> text = engine::Files::Read(keys);
    if (!text)
        throw engine::Error(keys.string() + " can't be read. Does it belong to another user?");
    if (!text->empty())
        try {
            const engine::Secrets whole(keys);
            return;
        } catch (const engine::Error&) {  // the damage is reported below
        }
    throw LostKeys(keys, "is damaged");
}

engine::Error LostKeys(const fs::path& file, const std::string& what) {
    return engine::Error(file.string() + " " + what +
                         ". Without the right keys, players can't get back to their cups and clans. Restore the file "
                         "from a copy of the folder. Services of version 1.0.0 kept the keys in "
                         "~/.config/castles/secrets.json of the user who ran them: start once with --secrets and that "
                         "file. If you have neither, remove this file and services.db: all players then start again, "
                         "and need the new invitation.");
}

}  // namespace services
