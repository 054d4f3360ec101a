/*
 * Computes MD5 digests with nettle, for bytes in memory or for a file, and gives them as
 * hexadecimal text. A file is read in pieces of 64 KiB, so a large one needs no more memory than a
 * small one.
 */
#include "engine/data/Md5.h"

#include <array>
#include <fcntl.h>
#include <nettle/md5.h>
#include <unistd.h>

#include "engine/base/Error.h"
#include "engine/data/FileHandle.h"
#include "engine/data/Hex.h"

namespace engine {

namespace {

std::string Finish(md5_ctx& state) {
    std::array<std::uint8_t, MD5_DIGEST_SIZE> digest;
    md5_digest(&state, digest.size(), digest.data());
    return Hex(digest);
}

}  // namespace

std::string Md5(std::string_view bytes) {
    md5_ctx state;
    md5_init(&state);
    md5_update(&state, bytes.size(), reinterpret_cast<const std::uint8_t*>(bytes.data()));
    return Finish(state);
}

std::string Md5OfFile(const std::filesystem::path& file) {
    md5_ctx state;
    md5_init(&state);
    const FileHandle handle(file, O_RDONLY);
    std::array<std::uint8_t, 1 << 16> piece;
    ssize_t count = 0;
    while (handle.IsOpen() && (count = read(handle.Number(), piece.data(), piece.size())) > 0)
        md5_update(&state, count, piece.data());
    // An empty file leaves `count` at 0 and gets the digest of no bytes; a failed open or read
    // throws.
    if (!handle.IsOpen() || count < 0)
        throw Error(file.string() + ": cannot be read: " + Reason());
    return Finish(state);
}

}  // namespace engine
