#pragma once

#include <cstdint>
#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>

namespace engine {

// Receives what a server sends, either in memory or in a file. The file only appears when it is complete.
class WebBody {
public:
    explicit WebBody(std::filesystem::path saveTo);
    WebBody(const WebBody&) = delete;
    WebBody& operator=(const WebBody&) = delete;
    ~WebBody();

    bool Add(std::string_view bytes);  // false: nothing more can be received, and Error gives the reason
    bool Complete();                   // call this at the end; false: the answer can't be used, and Error says why
    std::string TakeText() { return std::move(text); }
    std::int64_t Size() const { return size; }
    const std::string& Error() const { return error; }

private:
    std::filesystem::path saveTo, part;
    std::ofstream file;
    std::string text, error;
    std::int64_t size = 0;
};

}  // namespace engine
