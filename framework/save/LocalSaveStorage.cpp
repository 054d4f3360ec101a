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
    Files::Replace(file, save.EncodedData, ".backup", engine::Readers::Owner);  // it holds his keys
    written = order;
}

std::optional<EncodedSave> LocalSaveStorage::Load(const IsWhole& isWhole) {
    std::optional<EncodedSave> save = ReadState(file);
    if (save && isWhole(*save)) {
        try {
            Files::Replace(lastValidated, save->EncodedData, ".tmp", engine::Readers::Owner);
        } catch (const std::exception& error) {  // no copy is worth a start that fails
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

// The next write would take it from whoever could still repair it. What belongs to another user, or is a folder, can't
// be copied.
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
        return EncodedSave();  // there is one
    }
    return {};
}

void LocalSaveStorage::ClearSaves() {
    const std::lock_guard guard(writing);
    written = ordered;  // what was ordered before does not come back
    std::error_code ignored;
    for (const fs::path& each : {file, lastValidated, fs::path(file.string() + ".backup")})
        fs::remove(each, ignored);
}

void LocalSaveStorage::BreakBackupSave(const EncodedSave& rewriteData) {
    Files::Replace(lastValidated, rewriteData.EncodedData, ".tmp", engine::Readers::Owner);
}

}  // namespace framework
