#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <utility>

namespace engine {

// An open file of the system; closed when dropped.
class FileHandle {
public:
    FileHandle() = default;
    FileHandle(const std::filesystem::path& file, int flags, int mode = 0666);  // may fail: errno says why
    FileHandle(FileHandle&& other) noexcept : number(std::exchange(other.number, -1)) {}
    FileHandle& operator=(FileHandle&& other) noexcept {
        std::swap(number, other.number);
        return *this;
    }
    ~FileHandle();

    bool IsOpen() const { return number >= 0; }
    int Number() const { return number; }
    bool Write(std::string_view bytes) const;  // all of them, or false and errno
    bool Lock(bool wait) const;                // for this handle alone, until it is closed

private:
    int number = -1;
};

bool WriteAll(int file, std::string_view bytes);  // to any open file of the system; false and errno: not all
std::string Reason();                             // the system's words for errno

}  // namespace engine
