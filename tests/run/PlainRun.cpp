#include "tests/run/PlainRun.h"

#include <cstdlib>
#include <memory>
#include <string>
#include <utility>

#include "engine/base/Error.h"
#include "engine/data/Files.h"

namespace tests {

PlainRun::PlainRun(std::filesystem::path shipped) : before(engine::Singles::Use(&singles)) {
    std::string name = (std::filesystem::temp_directory_path() / "castles-XXXXXX").string();
    if (!mkdtemp(name.data()))
        throw engine::Error("No folder for tests at " + name);
    folder = name;
    singles.Put(std::make_unique<engine::Files>(std::move(shipped), folder / "data", folder / "cache"));
}

PlainRun::~PlainRun() {
    singles.Clear();
    engine::Singles::Use(before);
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
}

}  // namespace tests
