#include "services/Numbers.h"

#include <exception>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"

namespace services {

namespace fs = std::filesystem;
using engine::Files;

Numbers::Known Numbers::Read(const fs::path& file) {
    std::error_code missing;
    Known read{.file = file, .written = fs::last_write_time(file, missing), .tree = {}};
    try {
        read.tree = engine::ParseJson(Files::Read(file).value_or("{}"), file.string());
    } catch (const std::exception& error) {
        engine::Log(engine::LogLevel::Warning, error.what());
    }
    return read;
}

fs::path Numbers::FileOf(const std::string& name) const {
    std::error_code missing;
    return !folder.empty() && fs::is_regular_file(folder / name, missing)
               ? folder / name
               : Files::Get().Path(engine::Root::Shipped, "config/" + name);
}

void Numbers::Refresh(fs::path published) {
    folder = std::move(published);
    std::erase_if(known, [this](const auto& one) {
        std::error_code missing;
        const auto& [name, last] = one;
        return last.file != FileOf(name) || last.written != fs::last_write_time(last.file, missing);
    });
}

engine::JsonView Numbers::Of(const std::string& name) {
    const auto found = known.find(name);
    return (found != known.end() ? found : known.emplace(name, Read(FileOf(name))).first)->second.tree;
}

}  // namespace services
