#pragma once

#include <string>

#include "remote/Saves.h"
#include "services/LocalService.h"
#include "services/Table.h"

namespace services {

// Keeps players' saves by name, each in its own file. The versions of the last days stay beside it, in case a player
// asks for help.
class Saves : public LocalService {
public:
    Saves();

    std::uintmax_t leastFree = 1 << 30;  // bytes that must stay free on the disk, for the services' own data
    void CheckDisk() const;              // warns the operator if the disk has no room for players' castles

    static constexpr int daysKept = 5;  // besides the newest save
    // The file of a player's castle; folder: of all services; daysOld: 0 for the newest save, up to daysKept for
    // others.
    static std::filesystem::path CastleOf(const std::string& playerId, const std::filesystem::path& folder,
                                          int daysOld = 0);

private:
    remote::Flag<"need_save"> Check(const remote::CheckAwaitingSaveExport& ask);
    remote::ExportSaveResult Keep(const remote::ExportSave& ask);
    remote::Bytes Get(const remote::ImportSave& ask);
    std::filesystem::path FileOf(const std::string& name, int daysOld = 0) const;
    bool IsDiskNearlyFull() const;
    bool HasRoomFor(std::size_t bytes);
    void PutAside(const std::string& name) const;
    struct Kept {
        void Describe(engine::Archive& row) {
            row("name", name)("package", package)("time", time)("sender", sender);
            row("line", line)("state", state)("copies", copies)("player", player)("size", size);
        }

        std::string name, package;
        std::int64_t time = 0;   // Unix seconds
        std::string sender;      // identifies the network from which the save came
        std::string line;        // identifies the castle; empty: unknown
        std::int64_t state = 0;  // how far the castle had come
        int copies = 0;          // how many saves with this name arrived on the day of `time`
        // The player who sent the save; empty: unknown, for example because an older game has sent it.
        std::string player;
        std::int64_t size = 0;  // bytes; 0: stored by an older service
    };
    struct Heap {
        void Describe(engine::Archive& row) { row("sender", sender)("size", size); }
        std::string sender;
        std::int64_t size = 0;
    };
    void ForgetOld(const Kept& next);
    void Forget(const std::vector<Kept>& olds);
    bool IsOlder(const remote::ExportSave& ask, const Kept& last) const;

    Table<Kept> saves{*this, "saves", {"sender"}};
    std::map<std::string, std::string> bytes;  // the saves, if there is no folder
};

}  // namespace services
