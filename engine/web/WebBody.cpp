/*
 * Collects the bytes of an answer in a string or, if a target path is given, in a file next to it
 * whose name ends in .part. Once an error is set, Add and Complete return false. Complete renames
 * the part file to its target, and the destructor removes one that never got that far.
 */
#include "engine/web/WebBody.h"

#include <system_error>
#include <utility>

namespace engine {

namespace {
constexpr std::int64_t inMemory = 32 << 20, inFile = 1 << 30;
}

WebBody::WebBody(std::filesystem::path target) : saveTo(std::move(target)) {
    if (saveTo.empty())
        return;
    part = saveTo;
    part += ".part";
    std::error_code failed;
    std::filesystem::create_directories(saveTo.parent_path(), failed);
    file.open(part, std::ios::binary | std::ios::trunc);
    if (!file)
        error = part.string() + ": cannot be written";
}

WebBody::~WebBody() {
    if (part.empty())
        return;
    file.close();
    std::error_code ignored;
    std::filesystem::remove(part, ignored);
}

bool WebBody::Add(std::string_view bytes) {
    const std::int64_t limit = saveTo.empty() ? inMemory : inFile;
    // Subtracting from the limit, instead of adding to size, can't overflow. A body of exactly the
    // limit still passes.
    if (static_cast<std::int64_t>(bytes.size()) > limit - size)
        error = "the body is larger than " + std::to_string(limit >> 20) + " MB";
    if (!error.empty())
        return false;
    size += static_cast<std::int64_t>(bytes.size());
    if (saveTo.empty())
        text.append(bytes);
    else if (!file.write(bytes.data(), static_cast<std::streamsize>(bytes.size())))
        error = part.string() + ": cannot be written";
    return error.empty();
}

bool WebBody::Complete() {
    if (saveTo.empty() || !error.empty())
        return error.empty();
    file.close();
    std::error_code failed;
    // Closing writes the buffered rest, so a failed write may show up only here.
    if (file)
        std::filesystem::rename(part, saveTo, failed);
    if (!file || failed)
        error = saveTo.string() + ": cannot be written";
    else
        part.clear();
    return error.empty();
}

}  // namespace engine
