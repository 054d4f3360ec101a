/*
 * Packs entries into an archive in memory, reads a single entry from such bytes, and unpacks an
 * archive file into a folder. Both ways of reading go through ZipReader, which applies the limits.
 * Unpack writes into a new folder beside the target and swaps the two only when all files are
 * complete, so an error while writing leaves the old files as they were.
 */
#include "engine/data/Zip.h"

#include <algorithm>
#include <cerrno>
#include <ctime>
#include <fcntl.h>
#include <memory>
#include <stdio.h>
#include <system_error>
#include <unistd.h>
#include <zip.h>

#include "engine/base/Error.h"
#include "engine/data/FileHandle.h"
#include "engine/data/ZipReader.h"

namespace engine {

namespace fs = std::filesystem;

namespace {

// From 1980 on, in steps of 2 seconds, as archives store times. Uses UTC, so that equal entries give equal archives
// everywhere.
std::pair<zip_uint16_t, zip_uint16_t> DosTime(std::int64_t seconds) {
    // The format has 7 bits for the year, counted from 1980. These bounds are the first second of
    // 1980 and 23:59:58 on the last day of 2107.
    const std::time_t time = std::clamp<std::int64_t>(seconds, 315532800, 4354819198);
    std::tm at{};
    gmtime_r(&time, &at);
    // For 2024-03-05 10:20:30, the day is 44 << 9 | 3 << 5 | 5 = 22629, and the time is 10 << 11 |
    // 20 << 5 | 15 = 21135.
    return {static_cast<zip_uint16_t>((at.tm_year - 80) << 9 | (at.tm_mon + 1) << 5 | at.tm_mday),
            static_cast<zip_uint16_t>(at.tm_hour << 11 | at.tm_min << 5 | at.tm_sec / 2)};
}

void Swap(const fs::path& fresh, const fs::path& folder) {
    if (!fs::exists(folder)) {
        fs::rename(fresh, folder);
        return;
    }
    // After the exchange, `fresh` names the old files, which the last line of this function
    // removes.
    if (renameat2(AT_FDCWD, fresh.c_str(), AT_FDCWD, folder.c_str(), RENAME_EXCHANGE) != 0) {
        if (errno != EINVAL && errno != ENOSYS)
            throw Error(folder.string() + ": cannot be replaced: " + Reason());
        fs::path old = folder;  // for file systems that can't exchange two folders in one step
        old += ".old";
        // A filled folder left by an interrupted run would make the next rename fail.
        fs::remove_all(old);
        fs::rename(folder, old);
        fs::rename(fresh, folder);
        fs::rename(old, fresh);
    }
    fs::remove_all(fresh);
}

}  // namespace

std::string PackZip(const std::vector<ZipEntry>& entries, int level) {
    // The end record alone is a valid archive: 4 bytes of signature and 18 zeros.
    if (entries.empty())
        return "PK\x05\x06" + std::string(18, '\0');  // the library can't create an empty archive

    zip_error_t error;
    zip_error_init(&error);
    zip_source_t* packed = zip_source_buffer_create(nullptr, 0, 0, &error);
    zip_t* archive = packed ? zip_open_from_source(packed, ZIP_CREATE | ZIP_TRUNCATE, &error) : nullptr;
    const auto check = [&](bool done) {
        if (!done)
            throw Error("An archive cannot be packed: " +
                        std::string(archive ? zip_strerror(archive) : zip_error_strerror(&error)));
    };
    check(archive);
    // zip_close gives up the archive's own reference. This second one keeps the packed bytes
    // readable after that.
    zip_source_keep(packed);
    const std::unique_ptr<zip_source_t, void (*)(zip_source_t*)> kept(packed, zip_source_free);
    struct Discard {
        void operator()(zip_t* archive) const { zip_discard(archive); }
    };
    std::unique_ptr<zip_t, Discard> open(archive);

    for (const ZipEntry& entry : entries) {
        // The bytes aren't copied. The library reads them in zip_close, so `entries` must stay
        // unchanged until then.
        zip_source_t* content = zip_source_buffer(archive, entry.bytes.data(), entry.bytes.size(), 0);
        const zip_int64_t index = zip_file_add(archive, entry.name.c_str(), content, ZIP_FL_ENC_UTF_8);
        // The archive owns the content only if it was added.
        if (index < 0)
            zip_source_free(content);
        check(index >= 0);
        const auto [day, time] = DosTime(entry.time);
        check(zip_file_set_dostime(archive, index, time, day, 0) == 0);
        check(zip_set_file_compression(archive, index, ZIP_CM_DEFLATE, level) == 0);
    }
    // Compresses everything here. Success also frees the archive, hence the release below; after a
    // failure, Discard still has to free it.
    check(zip_close(archive) == 0);
    open.release();

    zip_stat_t made;
    zip_source_stat(packed, &made);
    std::string bytes(made.size, '\0');
    // The archive is gone, so `check` must not ask it for a message.
    archive = nullptr;
    check(zip_source_open(packed) == 0);
    const zip_int64_t read = zip_source_read(packed, bytes.data(), bytes.size());
    zip_source_close(packed);
    check(read == static_cast<zip_int64_t>(bytes.size()));
    return bytes;
}

std::optional<std::string> ReadFromZip(std::string_view archive, std::string_view name, const ZipLimits& limits) {
    const ZipReader reader(archive, limits);
    const auto found = std::find(reader.Names().begin(), reader.Names().end(), name);
    if (found == reader.Names().end())
        return {};
    return reader.Read(found - reader.Names().begin());
}

void Unpack(const fs::path& archive, const fs::path& folder, std::string_view password, const ZipLimits& limits) {
    const ZipReader reader(archive, limits, password);
    reader.CheckAll();

    // "mods/" has no file name, and adding ".new" to it would give a folder inside the target. As
    // "mods", it gives "mods.new" beside it.
    const fs::path target = folder.has_filename() ? folder : folder.parent_path();
    fs::path fresh = target;
    fresh += ".new";
    try {
        fs::remove_all(fresh);
        fs::create_directories(fresh);
        for (std::size_t i = 0; i < reader.Names().size(); ++i) {
            const fs::path file = fresh / reader.Names()[i];
            if (reader.Names()[i].ends_with('/')) {
                fs::create_directories(file);
                continue;
            }
            fs::create_directories(file.parent_path());
            const FileHandle handle(file, O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW);
            const auto write = [&](std::string_view piece) {
                if (!handle.IsOpen() || !handle.Write(piece))
                    throw Error(file.string() + ": cannot be written: " + Reason());
            };
            // An empty entry yields no pieces, so this call reports a file that couldn't be
            // opened.
            write({});
            reader.Read(i, write);
        }
        // Writes the files to the disk before they get their final names.
        syncfs(FileHandle(fresh, O_RDONLY | O_DIRECTORY).Number());
        Swap(fresh, target);
    } catch (const std::exception& error) {
        std::error_code ignored;
        fs::remove_all(fresh, ignored);
        throw Error(archive.string() + ": cannot be unpacked: " + error.what());
    }
}

}  // namespace engine
