#include "services/Publish.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <string_view>
#include <vector>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/Zip.h"

namespace services {

namespace fs = std::filesystem;

namespace {

constexpr const char* versionFile = ".version";
constexpr std::string_view bundles[] = {"fsm", "quests", "units"};
constexpr std::string_view shippedAlone[] = {"company.json", "layers.json", "mixes.json", "pages.json"};

std::string ReadWhole(const fs::path& file) { return engine::Files::Read(file).value_or(""); }

std::string Bundle(const fs::path& folder) {
    std::vector<engine::ZipEntry> entries;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".json")
            entries.push_back({fs::relative(entry.path(), folder).generic_string(), ReadWhole(entry.path())});
    std::sort(entries.begin(), entries.end(), [](const auto& a, const auto& b) { return a.name < b.name; });
    return engine::PackZip(entries);
}

void Copy(const fs::path& content, const fs::path& fresh) {
    for (const char* folder : {"config", "languages"})
        if (fs::is_directory(content / folder))
            for (const fs::directory_entry& entry : fs::recursive_directory_iterator(content / folder))
                if (const fs::path name = fs::relative(entry.path(), content); IsPublished(name))
                    engine::Files::Replace(fresh / (folder == std::string("config") ? name.filename() : name),
                                           ReadWhole(entry.path()));
    for (const std::string_view bundle : bundles)
        if (fs::is_directory(content / "records" / bundle))
            engine::Files::Replace(fresh / bundle, Bundle(content / "records" / bundle));
}

// Devices that ask while a new folder is being filled never get a mixture of old and new files.
void Offer(const fs::path& folder, const std::string& version, const std::function<void(const fs::path&)>& fill) {
    const fs::path offered = folder / "content", fresh = folder / "content.new", old = folder / "content.old";
    fs::remove_all(fresh);
    fs::create_directories(fresh);
    engine::Files::Replace(fresh / versionFile, version);
    fill(fresh);
    // The services may run as another user, who must be able to read the files.
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(fresh))
        fs::permissions(entry, fs::perms::group_read | fs::perms::others_read, fs::perm_options::add);
    fs::permissions(fresh, fs::perms(0755));
    fs::remove_all(old);
    if (fs::exists(offered))
        fs::rename(offered, old);
    fs::rename(fresh, offered);
    fs::remove_all(old);
}

}  // namespace

bool IsPublished(const fs::path& file) {
    const std::vector<fs::path> steps(file.begin(), file.end());
    if (steps.size() == 2 && steps[0] == "config")
        return std::ranges::find(shippedAlone, steps[1].string()) == std::end(shippedAlone);
    if (steps.size() == 3 && steps[0] == "languages")
        return steps[2] != "source.json";
    return steps.size() > 2 && steps[0] == "records" &&
           std::ranges::find(bundles, steps[1].string()) != std::end(bundles);
}

void Publish(const fs::path& content, const fs::path& folder, const std::string& version) {
    if (!fs::is_directory(content / "config"))
        throw engine::Error(content.string() + ": expected a game's content, with a folder config");
    Offer(folder, version, [&content](const fs::path& fresh) { Copy(content, fresh); });
}

void Withdraw(const fs::path& folder, const std::string& version) {
    Offer(folder, version, [](const fs::path&) {});
}

std::string VersionOf(const fs::path& offered) { return ReadWhole(offered / versionFile); }

}  // namespace services
