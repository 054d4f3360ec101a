/*
 * Opens an archive from a file or from memory, lists its names once, and reads entries by their
 * position in that list. Opening checks only the number of entries. CheckAll judges names, kinds
 * and stated sizes without unpacking, while Read counts the bytes that really come out. The total
 * belongs to the reader, so reading the same entry twice counts twice.
 */
#include "engine/data/ZipReader.h"

#include <array>
#include <sys/stat.h>
#include <zip.h>

#include "engine/base/Error.h"
#include "engine/data/Files.h"

namespace engine {

// Closes the archive without writing anything, which suits one that is only read.
void ZipReader::Close::operator()(zip* archive) const { zip_discard(archive); }

ZipReader::ZipReader(const std::filesystem::path& file, const ZipLimits& limits, std::string_view password)
    : source(file.string()), limits(limits), password(password) {
    int error = 0;
    archive.reset(zip_open(file.c_str(), ZIP_RDONLY, &error));
    if (!archive) {
        // zip_open reports only a number, so an error object is made from it to get a text. The
        // text belongs to that object and is copied before the object is released.
        zip_error_t why;
        zip_error_init_with_code(&why, error);
        const std::string text = zip_error_strerror(&why);
        zip_error_fini(&why);
        Fail("is no archive, or is damaged: " + text);
    }
    List();
}

ZipReader::ZipReader(std::string_view bytes, const ZipLimits& limits) : source("ZIP archive"), limits(limits) {
    zip_error_t error;
    zip_error_init(&error);
    zip_source_t* content = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &error);
    if (content)
        archive.reset(zip_open_from_source(content, ZIP_RDONLY, &error));
    if (!archive) {
        const std::string text = zip_error_strerror(&error);
        zip_error_fini(&error);
        // The archive takes over the content only when it opens, so it is still owned here.
        zip_source_free(content);
        Fail("cannot be read: " + text);
    }
    List();
}

void ZipReader::List() {
    const auto count = static_cast<std::size_t>(zip_get_num_entries(archive.get(), 0));
    if (count > limits.entries)
        Fail("has " + std::to_string(count) + " entries; " + std::to_string(limits.entries) + " are allowed");
    for (std::size_t i = 0; i < count; ++i) {
        const char* name = zip_get_name(archive.get(), i, 0);
        // An unreadable name still gets a place, because positions in `names` are also the
        // library's indices.
        names.emplace_back(name ? name : "");
    }
}

void ZipReader::CheckAll() const {
    std::uint64_t all = 0;
    for (std::size_t i = 0; i < names.size(); ++i) {
        // A folder such as "a/b/" is checked as "a/b".
        std::string_view name = names[i];
        if (name.ends_with('/'))
            name.remove_suffix(1);
        try {
            Files::CheckName(name);
        } catch (const Error& error) {
            Fail(error.what());
        }
        zip_uint8_t system = 0;
        zip_uint32_t attributes = 0;
        zip_file_get_external_attributes(archive.get(), i, 0, &system, &attributes);
        // Archives made on Unix keep the file mode in the upper 16 bits. For 0xA1FF0000, the
        // result is 0xA000, a symbolic link, which is refused. Zero means that no kind is stated.
        const mode_t kind = attributes >> 16 & S_IFMT;
        if (system == ZIP_OPSYS_UNIX && kind != 0 && kind != S_IFREG && kind != S_IFDIR)
            Fail("\"" + names[i] + "\" is a link or a special file");
        zip_stat_t found;
        // An entry that states no size passes here and is left to the counting in Read.
        if (zip_stat_index(archive.get(), i, 0, &found) == 0 && found.valid & ZIP_STAT_SIZE) {
            all += found.size;
            if (found.size > limits.one || all > limits.all)
                Fail("\"" + names[i] + "\" is too large");
        }
    }
}

std::string ZipReader::Read(std::size_t index) const {
    std::string bytes;
    Read(index, [&](std::string_view piece) { bytes += piece; });
    return bytes;
}

void ZipReader::Read(std::size_t index, const std::function<void(std::string_view piece)>& take) const {
    const std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(
        zip_fopen_index_encrypted(archive.get(), index, 0, password.empty() ? nullptr : password.c_str()), zip_fclose);
    if (!file)
        Fail("\"" + names[index] + "\" cannot be read: " + zip_strerror(archive.get()));
    std::array<char, 1 << 16> piece;
    std::uint64_t one = 0;
    while (const zip_int64_t count = zip_fread(file.get(), piece.data(), piece.size())) {
        // Tested before the sums, because they are unsigned and a negative count would wrap
        // around.
        if (count < 0)
            Fail("\"" + names[index] + "\" is broken: " + zip_file_strerror(file.get()));
        one += count;
        read += count;
        // Tested before `take`, so the piece that crosses a limit is never handed on.
        if (one > limits.one || read > limits.all)
            Fail("\"" + names[index] + "\" is too large");
        take({piece.data(), static_cast<std::size_t>(count)});
    }
}

void ZipReader::Fail(const std::string& what) const { throw Error(source + ": " + what); }

}  // namespace engine
