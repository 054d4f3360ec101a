#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <string>

#include "framework/save/format/Save.h"

namespace framework {

// The files of the device's save: "main.state", and a copy of the last one that was loaded intact. If a write is
// interrupted, the old file stays as it was.
class LocalSaveStorage {
public:
    using IsWhole = std::function<bool(const EncodedSave& encoded)>;

    LocalSaveStorage();

    // Several threads may write. Order() numbers each save when it is requested, and Save() ignores one that is older
    // than the last written. Save() throws if it can't write; the old file is then unchanged.
    std::int64_t Order() { return ++ordered; }
    void Save(std::int64_t order, const EncodedSave& save);

    std::optional<EncodedSave> Load(const IsWhole& isWhole);  // returns a damaged save only if there is no other
    void ClearSaves();
    void BreakBackupSave(const EncodedSave& rewriteData);  // replaces the copy by these bytes

private:
    std::optional<EncodedSave> ReadState(const std::filesystem::path& file) const;
    void KeepDamaged() const;

    const std::filesystem::path file, lastValidated;
    std::int64_t ordered = 0;
    std::mutex writing;
    std::int64_t written = 0;
};

}  // namespace framework
