#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Zip.h"

struct zip;

namespace engine {

// Reads an archive from outside. Throws an Error if it is damaged or exceeds the limits.
class ZipReader {
public:
    explicit ZipReader(const std::filesystem::path& file, const ZipLimits& limits = {}, std::string_view password = {});
    ZipReader(std::string_view bytes, const ZipLimits& limits);  // the bytes must exist as long as the reader

    const std::vector<std::string>& Names() const { return names; }  // as in the archive; names of folders end in /

    // Throws if the archive contains links, names that lead out of the folder, or more bytes than allowed.
    void CheckAll() const;

    std::string Read(std::size_t index) const;
    void Read(std::size_t index, const std::function<void(std::string_view piece)>& take) const;

private:
    struct Close {
        void operator()(zip* archive) const;
    };

    void List();
    [[noreturn]] void Fail(const std::string& what) const;

    std::string source;
    ZipLimits limits;
    std::string password;
    std::unique_ptr<zip, Close> archive;
    std::vector<std::string> names;
    mutable std::uint64_t read = 0;
};

}  // namespace engine
