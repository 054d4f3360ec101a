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

engine::JsonView Numbers::Of(const std::string& name) {
    std::error_code missing;
    const fs::path folder = published ? published() : fs::path();
    fs::path file = folder / name;
    if (folder.empty() || !fs::is_regular_file(file, missing))
        file = Files::Get().Path(engine::Root::Shipped, "config/" + name);
    Known& last = known[name];
    if (last.file != file || last.written != fs::last_write_time(file, missing))
        last = Read(file);
    return last.tree;
}

}  // namespace services
