#pragma once

#include <cstddef>
#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct ZipEntry {
    std::string name, bytes;
    std::int64_t time = 0;  // in Unix seconds; archives round it to 2 seconds
};

// Limits for archives from outside. The real sizes are counted while unpacking, whatever the archive states.
struct ZipLimits {
    std::size_t entries = 10'000;
    std::uint64_t one = 64 << 20, all = 512 << 20;  // bytes of one unpacked entry, and of all together
};

std::string PackZip(const std::vector<ZipEntry>& entries, int level = 1);  // `level` is from 1 (fast) to 9 (small)

// Returns nothing if there is no such entry, and throws if the archive can't be read.
std::optional<std::string> ReadFromZip(std::string_view archive, std::string_view name, const ZipLimits& limits = {});

// Replaces a folder's content. After a crash, it has either the old files or the new ones, if the file system can
// exchange two folders in one step. All entries are checked before the first is written.
void Unpack(const std::filesystem::path& archive, const std::filesystem::path& folder, std::string_view password = {},
            const ZipLimits& limits = {});

}  // namespace engine
