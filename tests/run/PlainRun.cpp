/*
 * Gives a test its own set of singles and a fresh temporary folder, and puts the previous singles
 * back at the end.
 */
#include "tests/run/PlainRun.h"

#include <cstdlib>
#include <memory>
#include <string>

#include "engine/base/Error.h"
#include "engine/data/Files.h"

namespace tests {

PlainRun::PlainRun(Shipped shipped) : before(engine::Singles::Use(&singles)) {
    std::string name = (std::filesystem::temp_directory_path() / "castles-XXXXXX").string();
    // mkdtemp replaces the Xs within `name`, which then holds the real path.
    if (!mkdtemp(name.data()))
        throw engine::Error("No folder for tests at " + name);
    folder = name;
    const std::filesystem::path content = shipped == Shipped::Content ? "content" : folder / "shipped";
    singles.Put(std::make_unique<engine::Files>(content, folder / "data", folder / "cache"));
}

PlainRun::~PlainRun() {
    // Cleared while they are still in use and their folder exists.
    singles.Clear();
    engine::Singles::Use(before);
    // Taking an error code keeps remove_all from throwing out of the destructor.
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
}

}  // namespace tests
