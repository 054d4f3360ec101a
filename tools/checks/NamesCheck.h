#pragma once

#include <filesystem>
#include <functional>

#include "engine/base/Json.h"
#include "tools/checks/FileCheck.h"

namespace engine {
class JsonWriter;
}

namespace tools {

// Finds misspelled fields, because the game ignores the fields that it doesn't know.
class NamesCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckNames(const std::filesystem::path& path, const std::function<void(engine::JsonWriter&)>& write);
    void CompareNames(const engine::Json& found, const engine::Json& known, const std::string& field);
};

}  // namespace tools
