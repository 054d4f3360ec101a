#include "framework/save/LocalSaveStorage.h"

#include <exception>

#include "engine/data/Files.h"
#include "foundation/Logger.h"

namespace framework {

using engine::Files;
using engine::Root;
namespace fs = std::filesystem;

namespace {
constexpr const char* tag = "LocalSaveStorage";
}

LocalSaveStorage::LocalSaveStorage()
    : file(Files::Get().Path(Root::Data, "main.state")),
      lastValidated(Files::Get().Path(Root::Data, "main.state.lastvalidated")) {}

void LocalSaveStorage::Save(std::int64_t order, const EncodedSave& save) {
    const std::lock_guard guard(writing);
    if (order <= written)
        return;
    // The device's other users can't read the file, because it contains the player's keys.
    Files::Replace(file, save.EncodedData, ".backup", engine::Readers::Owner);
    written = order;
}

std::optional<EncodedSave> LocalSaveStorage::Load(const IsWhole& isWhole) {
    std::optional<EncodedSave> save = ReadState(file);
    if (save && isWhole(*save)) {
        try {
            Files::Replace(lastValidated, save->EncodedData, ".tmp", engine::Readers::Owner);
        } catch (const std::exception& error) {  // the game can start without the copy
            foundation::Logger::Warning(tag, error.what());
        }
        return save;
    }
    if (save)
        KeepDamaged();
    if (std::optional<EncodedSave> copy = ReadState(lastValidated); copy && isWhole(*copy))
        return copy;
    return save;
}

// Keeps the damaged save under another name, because somebody may still be able to repair it, and the next write would
// replace it. A file of another user, or a folder, can't be copied, so it is moved.
void LocalSaveStorage::KeepDamaged() const {
    const fs::path aside = file.string() + ".bad";
    std::error_code error;
    fs::copy_file(file, aside, fs::copy_options::overwrite_existing, error);
    if (error)
        fs::rename(file, aside, error);
}

std::optional<EncodedSave> LocalSaveStorage::ReadState(const fs::path& from) const {
    try {
        if (std::optional<std::string> bytes = Files::Get().Read(from))
            return EncodedSave{*std::move(bytes)};
    } catch (const std::exception& error) {
        foundation::Logger::Warning(tag, std::string("Read failed: ") + error.what());
        return EncodedSave();  // there is a save, but it can't be read
    }
    return {};
}

void LocalSaveStorage::ClearSaves() {
    const std::lock_guard guard(writing);
    written = ordered;  // drops writes that were requested before
    std::error_code ignored;
    for (const fs::path& each : {file, lastValidated, fs::path(file.string() + ".backup")})
        fs::remove(each, ignored);
}

void LocalSaveStorage::BreakBackupSave(const EncodedSave& rewriteData) {
    Files::Replace(lastValidated, rewriteData.EncodedData, ".tmp", engine::Readers::Owner);
}

}  // namespace framework
