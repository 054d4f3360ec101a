#include "services/Publish.h"

#include <algorithm>
#include <functional>
#include <vector>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/Zip.h"

namespace services {

namespace fs = std::filesystem;

namespace {

constexpr const char* versionFile = ".version";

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

void Copy(const fs::path& content, const fs::path& fresh) {
    for (const fs::directory_entry& entry : fs::directory_iterator(content / "config"))
        if (entry.is_regular_file())
            engine::Files::Replace(fresh / entry.path().filename(), ReadWhole(entry.path()));
    if (fs::is_directory(content / "records"))
        for (const fs::directory_entry& entry : fs::directory_iterator(content / "records"))
            if (entry.is_directory())
                engine::Files::Replace(fresh / entry.path().filename(), Bundle(entry.path()));
}

// What was half done before is no hindrance, and whoever asks meanwhile finds the old one or the new one.
void Offer(const fs::path& folder, const std::string& version, const std::function<void(const fs::path&)>& fill) {
    const fs::path offered = folder / "content", fresh = folder / "content.new", old = folder / "content.old";
    fs::remove_all(fresh);
    fs::create_directories(fresh);
    engine::Files::Replace(fresh / versionFile, version);
    fill(fresh);
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(fresh))  // whoever runs the services reads
        fs::permissions(entry, fs::perms::group_read | fs::perms::others_read, fs::perm_options::add);
    fs::permissions(fresh, fs::perms(0755));
    fs::remove_all(old);
    if (fs::exists(offered))
        fs::rename(offered, old);
    fs::rename(fresh, offered);
    fs::remove_all(old);
}

}  // namespace

void Publish(const fs::path& content, const fs::path& folder, const std::string& version) {
    if (!fs::is_directory(content / "config"))
        throw engine::Error(content.string() + ": expected a game's content, with a folder config");
    Offer(folder, version, [&content](const fs::path& fresh) { Copy(content, fresh); });
}

void Withdraw(const fs::path& folder, const std::string& version) {
    Offer(folder, version, [](const fs::path&) {});
}

std::string PublishedFor(const fs::path& offered) { return ReadWhole(offered / versionFile); }

}  // namespace services
