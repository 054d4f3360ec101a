#pragma once

#include <string>

#include "remote/Saves.h"
#include "services/LocalService.h"
#include "services/Table.h"

namespace services {

// Keeps players' saves by name, each in a file of its own, and those of the last days beside it, for a player who asks
// for help.
class Saves : public LocalService {
public:
    Saves();

    std::uintmax_t leastFree = 1 << 30;  // bytes of the disk: the last room is for what the services remember
    void CheckDisk() const;              // warns the operator if the disk has no room for players' castles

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
        std::int64_t time = 0;  // Unix seconds
        std::string sender;     // who lives at one address has the same
        std::string line;       // of the castle, and how far it had come; empty: an older game has sent it
        std::int64_t state = 0;
        int copies = 0;         // that came on this day
        std::string player;     // whose it is; empty: somebody unknown has typed the name
        std::int64_t size = 0;  // bytes; 0: an older service has kept it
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
    std::map<std::string, std::string> bytes;  // where there is no folder
};

}  // namespace services
