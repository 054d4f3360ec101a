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

// The files of the device's save: "main.state", and beside it a copy of the last one that was loaded whole. A write
// leaves the old file or the new one, never half.
class LocalSaveStorage {
public:
    using IsWhole = std::function<bool(const EncodedSave& encoded)>;

    LocalSaveStorage();

    // Writes may come from several threads: they are counted when they are ordered, and an older one never replaces a
    // newer. Throws when it fails; the old file is then untouched.
    std::int64_t Order() { return ++ordered; }
    void Save(std::int64_t order, const EncodedSave& save);

    std::optional<EncodedSave> Load(const IsWhole& isWhole);  // what is not whole only when there is nothing else
    void ClearSaves();
    void BreakBackupSave(const EncodedSave& rewriteData);  // the copy gets these bytes

private:
    std::optional<EncodedSave> ReadState(const std::filesystem::path& file) const;
    void KeepDamaged() const;

    const std::filesystem::path file, lastValidated;
    std::int64_t ordered = 0;
    std::mutex writing;
    std::int64_t written = 0;
};

}  // namespace framework
