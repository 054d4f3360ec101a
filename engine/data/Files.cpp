/*
 * Maps names to paths in three folders, and reads and replaces whole files. The constructor
 * creates the data and cache folders, takes a lock in the data folder that is held as long as the
 * object exists, and then clears old files from the cache. Path checks a name before joining it to
 * a folder, and Read and Replace work on finished paths. A missing file is an ordinary result of
 * Read; its other failures are thrown as Error.
 */
#include "engine/data/Files.h"

#include <algorithm>
#include <cerrno>
#include <ctime>
#include <fcntl.h>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Log.h"

namespace engine {

namespace fs = std::filesystem;

namespace {

constexpr std::size_t mostBytes = 256 << 20;

// Removes a slash at the end. "saves/" is the same folder as "saves", but its parent_path() would be the folder itself.
fs::path Plain(const fs::path& folder) { return folder.has_filename() ? folder : folder.parent_path(); }

// Deletes regular files whose last access and last change are both more than 30 days old. lstat
// looks at a link itself, so links stay, and so do folders. An error while listing ends the sweep
// silently.
void Sweep(const fs::path& cache) {
    constexpr std::time_t month = 30 * 24 * 3600;
    const std::time_t now = std::time(nullptr);
    std::error_code error;
    for (fs::recursive_directory_iterator entry(cache, error), end; !error && entry != end; entry.increment(error)) {
        struct stat found {};
        if (lstat(entry->path().c_str(), &found) == 0 && S_ISREG(found.st_mode) &&
            std::max(found.st_atime, found.st_mtime) < now - month)
            unlink(entry->path().c_str());
    }
}

}  // namespace

Files& Files::Get() {
    if (Files* files = Singles::Now().Find<Files>())
        return *files;
    throw Error("This run has no files yet.");
}

Files::Files(fs::path shipped, fs::path data, fs::path cache)
    : shipped(Plain(shipped)), data(Plain(data)), cache(Plain(cache)) {
    std::error_code error;  // a missing data folder is reported below, and the game can do without a cache
    fs::create_directories(this->data, error);
    fs::create_directories(this->cache, error);
    // A missing folder passes this test, since Read treats files in it simply as missing.
    if (access(this->data.c_str(), X_OK) != 0 && errno != ENOENT && errno != ENOTDIR)
        throw Error(this->data.string() + ": cannot be opened: " + Reason() + ". Choose another --data.");
    lock = FileHandle(this->data / ".lock", O_RDWR | O_CREAT);
    if (!lock.IsOpen()) {  // the game can be played all the same; the player is told when his progress can't be saved
        Log(LogLevel::Warning, this->data.string() + ": cannot be written to: " + Reason());
        // flock also works on a file opened for reading, so an existing .lock still keeps other
        // runs out.
        lock = FileHandle(this->data / ".lock", O_RDONLY);
    }
    if (lock.IsOpen() && !lock.Lock(false))
        throw Error(this->data.string() + ": another run uses this folder. Close it, or choose another --data.");
    // Comes last, so that a run refused above deletes nothing.
    Sweep(this->cache);
}

fs::path Files::Path(Root root, std::string_view name) const {
    const fs::path& folder = root == Root::Shipped ? shipped : root == Root::Data ? data : cache;
    if (name.empty())
        return folder;
    CheckName(name);
    return folder / name;
}

void Files::CheckName(std::string_view name) {
    const auto refuse = [&](const char* why) {
        throw Error("The file name \"" + std::string(name) + "\" " + why + ".");
    };
    if (name.find('\0') != name.npos)
        refuse("has a zero byte");
    if (name.find('\\') != name.npos)
        refuse("has a backslash");
    if (name.starts_with('/'))
        refuse("is absolute");
    // With `<=`, a slash at the end yields an empty step: for "a/", start becomes 2, which equals
    // the size. For "a/b" the steps are "a" and "b", and start = 4 ends the loop.
    for (std::size_t start = 0; start <= name.size();) {
        const std::size_t end = std::min(name.find('/', start), name.size());
        const std::string_view step = name.substr(start, end - start);
        if (step.empty())
            refuse("has an empty step");
        if (step == "..")
            refuse("leads out of its folder");
        start = end + 1;
    }
}

std::optional<std::string> Files::Read(const fs::path& file) {
    const auto fail = [&](const std::string& why) { throw Error(file.string() + ": " + why); };
    const FileHandle handle(file, O_RDONLY);
    if (!handle.IsOpen()) {
        if (errno == ENOENT || errno == ENOTDIR)
            return {};
        fail("cannot be opened: " + Reason());
    }
    struct stat found {};
    // If this fails, the size stays 0 and the buffer grows as needed.
    fstat(handle.Number(), &found);
    std::string bytes;
    // One byte more than the file's size, so that the end of the file is noticed.
    std::size_t size = 0, room = found.st_size + 1;
    while (true) {
        if (room > mostBytes)
            fail("has more than " + std::to_string(mostBytes >> 20) + " MB");
        bytes.resize(room);
        // `room - size` is never 0 here, so a count of 0 means the end of the file. A file of 10
        // bytes gets room 11: once 10 are read, the next call asks for 1 and gets 0.
        const ssize_t count = read(handle.Number(), bytes.data() + size, room - size);
        if (count < 0 && errno != EINTR)
            fail("cannot be read: " + Reason());
        if (count == 0)
            break;
        size += std::max<ssize_t>(count, 0);
        // With size and room both 1, the room becomes 1 + 4096 + 1 = 4098; later it roughly
        // doubles.
        if (size == room)
            room += 4096 + size;  // the file has grown, or the system doesn't know its size
    }
    bytes.resize(size);
    return bytes;
}

// Writes the content to a second file, named `file` plus `beside`, and renames it over the old
// one, so that readers find either the old content or the new, never a mixture. If a step up to
// the rename fails, the second file is removed and an Error thrown.
void Files::Replace(const fs::path& file, std::string_view bytes, std::string_view beside, Readers readers) {
    fs::path fresh = file;
    fresh += beside;
    const auto fail = [&](const char* what) {
        // Taken first, because unlink may change errno.
        const std::string why = Reason();
        unlink(fresh.c_str());
        throw Error(file.string() + ": " + what + ": " + why + ". The old file is unchanged.");
    };
    std::error_code error;
    fs::create_directories(file.parent_path(), error);
    {
        const FileHandle handle(fresh, O_WRONLY | O_CREAT | O_TRUNC, readers == Readers::Owner ? 0600 : 0666);
        if (!handle.IsOpen())
            fail("cannot be written");
        if (!handle.Write(bytes))
            fail("cannot be written");
        if (fsync(handle.Number()) != 0)  // otherwise the rename may reach the disk before the content does
            fail("cannot be written");
    }
    if (rename(fresh.c_str(), file.c_str()) != 0)
        fail("cannot be replaced");
    // The rename changes the folder, which has to be flushed separately. By now the new file is in
    // place, so a failure is only logged.
    const FileHandle folder(file.has_parent_path() ? file.parent_path() : fs::path("."), O_RDONLY | O_DIRECTORY);
    if (!folder.IsOpen() || fsync(folder.Number()) != 0)
        Log(LogLevel::Warning,
            file.string() + ": was replaced, but the new file may be lost in a power cut: " + Reason());
}

bool Files::TryReplace(const fs::path& file, std::string_view bytes, Readers readers) {
    try {
        Replace(file, bytes, ".tmp", readers);
        return true;
    } catch (const Error& error) {
        Log(LogLevel::Warning, error.what());
        return false;
    }
}

}  // namespace engine
