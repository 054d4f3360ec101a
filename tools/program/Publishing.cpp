/*
 * Publishes a content folder for games of the running version, or withdraws it. Publishing first
 * goes to a temporary draft, and the services' folder is written only after the draft has passed
 * the content check and lacks nothing that players may own. UsePublished() selects the data that
 * these checks read, so each check must follow the right call of it. Withdrawing makes the same
 * comparison but only warns.
 */
#include "tools/program/Publishing.h"

#include <algorithm>
#include <cstdio>
#include <iterator>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/data/Files.h"
#include "engine/data/TempFolder.h"
#include "engine/phone/Device.h"
#include "services/Publish.h"
#include "tools/checks/ContentCheck.h"
#include "tools/checks/OwnedCheck.h"
#include "tools/checks/UsePublished.h"

namespace tools {

namespace fs = std::filesystem;

namespace {

// Requires the services' database, so a mistyped folder ends the run before anything is written to
// it.
fs::path ServicesIn(const fs::path& data) {
    if (!fs::exists(data / "services/services.db"))
        throw engine::Error(data.string() + ": no services have ever run with this folder as their --data");
    return data / "services";
}

std::string Version() { return engine::Device::Get().Data().version; }

std::string Listed(const std::vector<std::string>& lines) {
    std::string all;
    for (const std::string& line : lines)
        all += "\n" + line;
    return all;
}

// Returns the chests and sticker packs of the last published data that the next data lacks.
std::vector<std::string> Lost(const fs::path& last, const fs::path& next) {
    // WhatPlayersCanOwn() reads the data selected last, so each call must directly follow its own
    // UsePublished(). Afterwards `next` stays selected.
    UsePublished(last);
    const std::set<std::string> before = WhatPlayersCanOwn();
    UsePublished(next);
    const std::set<std::string> after = WhatPlayersCanOwn();
    std::vector<std::string> lost;
    // Needs sorted input, which std::set provides. With {a, b, c} before and {a, c, d} after, the
    // result is {b}: additions don't count.
    std::ranges::set_difference(before, after, std::back_inserter(lost));
    return lost;
}

// Returns the files of this content that differ from the release, but can't be published.
std::vector<std::string> LeftOut(const fs::path& content) {
    const fs::path own = engine::App::Get().Options().content;
    std::vector<std::string> files;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(content)) {
        const fs::path name = fs::relative(entry.path(), content);
        // Compares the bytes with the file of the same relative path in the running program's
        // content. Files that publishing accepts are skipped, as they did go out.
        if (entry.is_regular_file() && !services::IsPublished(name) &&
            engine::Files::Read(entry.path()) != engine::Files::Read(own / name))
            files.push_back(name.string());
    }
    // Directory iteration has no fixed order; sorting keeps the printed list the same from run to
    // run.
    std::ranges::sort(files);
    return files;
}

}  // namespace

void PublishContent(const fs::path& content, const fs::path& data) {
    const fs::path folder = ServicesIn(data);
    const engine::TempFolder draft;
    services::Publish(content, draft.Path(), Version());
    // Must come before CheckContent(), which takes no folder and so checks whatever is selected.
    UsePublished(draft.Path() / "content");
    if (const std::vector<std::string> faults = CheckContent(); !faults.empty())
        throw engine::Error("Nothing was published, because these files have faults:" + Listed(faults));
    if (const std::vector<std::string> lost = Lost(folder / "content", draft.Path() / "content"); !lost.empty())
        throw engine::Error("Nothing was published. Players may own things that the new numbers lack:" + Listed(lost));
    // The first write to the services' folder. Each check above throws on failure, which leaves
    // the published content as it was.
    services::Publish(content, folder, Version());
    std::printf(
        "From their next start on, games of version %s use the numbers and texts of %s, and its records of units, "
        "quests and opponents.\n",
        Version().c_str(), fs::absolute(content).c_str());
    std::printf("New pictures, maps and single records need a release.\n");
    if (const std::vector<std::string> files = LeftOut(content); !files.empty())
        std::printf("These changes were not published:%s\n", Listed(files).c_str());
}

void WithdrawContent(const fs::path& data) {
    const fs::path folder = ServicesIn(data);
    // An empty folder stands for having nothing published, so Lost() finds what exists only in the
    // published content.
    const engine::TempFolder nothing;
    if (const std::vector<std::string> lost = Lost(folder / "content", nothing.Path()); !lost.empty())
        std::printf("Players may own things that only the withdrawn numbers contain:%s\n", Listed(lost).c_str());
    // Comes after the comparison, which still needs the published content in place.
    services::Withdraw(folder, Version());
    std::printf("From their next start on, games of version %s use their own numbers again.\n", Version().c_str());
}

}  // namespace tools
