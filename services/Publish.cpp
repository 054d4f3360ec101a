#include "services/Publish.h"

#include <algorithm>
#include <vector>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/Zip.h"

namespace services {

namespace fs = std::filesystem;

namespace {

std::string ReadWhole(const fs::path& file) { return engine::Files::Get().Read(file).value_or(""); }

// The records of a folder travel together.
std::string Bundle(const fs::path& folder) {
    std::vector<engine::ZipEntry> entries;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".json")
            entries.push_back({fs::relative(entry.path(), folder).generic_string(), ReadWhole(entry.path())});
    std::sort(entries.begin(), entries.end(), [](const auto& a, const auto& b) { return a.name < b.name; });
    return engine::PackZip(entries);
}

}  // namespace

void Publish(const fs::path& content, const fs::path& folder) {
    if (!fs::is_directory(content / "config"))
        throw engine::Error(content.string() + ": expected a game's content, with a folder config");
    const fs::path offered = folder / "content", fresh = folder / "content.new", old = folder / "content.old";
    fs::remove_all(fresh);
    fs::create_directories(fresh);
    for (const fs::directory_entry& entry : fs::directory_iterator(content / "config"))
        if (entry.is_regular_file())
            engine::Files::Replace(fresh / entry.path().filename(), ReadWhole(entry.path()));
    if (fs::is_directory(content / "records"))
        for (const fs::directory_entry& entry : fs::directory_iterator(content / "records"))
            if (entry.is_directory())
                engine::Files::Replace(fresh / entry.path().filename(), Bundle(entry.path()));
    fs::remove_all(old);
    if (fs::exists(offered))
        fs::rename(offered, old);
    fs::rename(fresh, offered);
    fs::remove_all(old);
}

}  // namespace services
