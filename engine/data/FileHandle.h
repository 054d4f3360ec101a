#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <utility>

namespace engine {

class FileHandle {
public:
    FileHandle() = default;
    FileHandle(const std::filesystem::path& file, int flags, int mode = 0666);  // if this fails, errno gives the reason
    FileHandle(FileHandle&& other) noexcept : number(std::exchange(other.number, -1)) {}
    FileHandle& operator=(FileHandle&& other) noexcept {
        std::swap(number, other.number);
        return *this;
    }
    ~FileHandle();

    bool IsOpen() const { return number >= 0; }
    int Number() const { return number; }
    bool Write(std::string_view bytes) const;  // false: not everything was written; errno gives the reason
    bool Lock(bool wait) const;

private:
    int number = -1;
};

bool WriteAll(int file, std::string_view bytes);
std::string Reason();  // the system's message for errno

}  // namespace engine
