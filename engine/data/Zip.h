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
    std::int64_t time = 0;  // Unix seconds, kept to 2
};

// What an archive from outside may contain, counted as it comes out, whatever it announces.
struct ZipLimits {
    std::size_t entries = 10'000;
    std::uint64_t one = 64 << 20, all = 512 << 20;  // bytes
};

std::string PackZip(const std::vector<ZipEntry>& entries, int level = 1);  // level: 1 fast to 9 small

// Of two entries with one name the first. Nothing when there is none; throws when the archive is broken.
std::optional<std::string> ReadFromZip(std::string_view archive, std::string_view name, const ZipLimits& limits = {});

// The folder holds its old content or the new one, never half. Looks at every entry before it writes the first.
// Of two entries with one name the later stays.
void Unpack(const std::filesystem::path& archive, const std::filesystem::path& folder, std::string_view password = {},
            const ZipLimits& limits = {});

}  // namespace engine
