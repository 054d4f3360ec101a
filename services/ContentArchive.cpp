#include "services/ContentArchive.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/data/Files.h"
#include "engine/data/Md5.h"
#include "engine/data/RandomKeys.h"
#include "engine/data/Zip.h"
#include "engine/web/RequestKey.h"

namespace services {

namespace fs = std::filesystem;

void ContentArchive::Describe(engine::Archive& archive) { archive("version", version)("digest", digest); }

std::string ContentArchive::Name() const { return std::to_string(version) + ".zip"; }

static std::vector<fs::path> FilesIn(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file() && !entry.path().filename().string().starts_with('.'))
            files.push_back(entry.path());
    std::ranges::sort(files);
    return files;
}

static std::string LooksOf(const fs::path& folder) {
    std::string looks = folder.string() + "\n";
    for (const fs::path& file : FilesIn(folder))
        looks += file.string() + " " + std::to_string(fs::file_size(file)) + " " +
                 std::to_string(fs::last_write_time(file).time_since_epoch().count()) + "\n";
    return looks;
}

// If somebody publishes other files while the archive is being packed, it is packed again.
std::optional<remote::ContentNews> ContentArchive::Announce(const fs::path& folder, const std::string& address,
                                                            const std::string& secret) {
    if (!fs::is_directory(folder))
        return {};
    for (std::string now = secret + LooksOf(folder); now != looks; now = secret + LooksOf(folder)) {
        Pack(folder, secret);
        looks = now;
    }
    news.zip = address + "/" + Name();
    return news;
}

void ContentArchive::Pack(const fs::path& folder, const std::string& secret) {
    const std::string top = "Resources/";
    std::vector<engine::ZipEntry> entries;
    for (const fs::path& file : FilesIn(folder))
        entries.push_back({.name = top + fs::relative(file, folder).generic_string(),
                           .bytes = engine::Files::Get().Read(file).value_or("")});
    const auto key = [&](const std::string& md5) {
        return engine::ContentKey(engine::RandomKeys::Get().Hex(6), secret, md5);
    };
    news = {};
    std::string all;
    for (const engine::ZipEntry& entry : entries) {
        const std::string md5 = engine::Md5(entry.bytes);
        all += entry.name + md5;
        news.files.push_back({entry.name.substr(top.size()), key(md5)});
    }
    if (const std::string now = engine::Md5(all); now != std::exchange(digest, now))
        ++version;
    bytes = engine::PackZip(entries);
    news.version = version;
    news.hash = key(engine::Md5(bytes));
}

}  // namespace services
