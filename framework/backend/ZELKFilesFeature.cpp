/*
 * Offers shortcuts to ContentFiles: text by name, the raw text of a downloaded file, and a record
 * found in a bundle by part of its path. Missing files and unreadable bundles give empty results
 * instead of exceptions in the record search and the download lookups.
 */
#include "framework/backend/ZELKFilesFeature.h"

#include <algorithm>
#include <exception>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/language/LetterCase.h"
#include "foundation/Logger.h"

namespace framework {

ZELKFilesFeature::ZELKFilesFeature() : InstantFeature(FeatureDependencyType::ZELKFiles, "ZELKFiles Feature") {}

std::string ZELKFilesFeature::TextByName(const std::string& filename) const {
    return ContentFiles::Get().ReadText(filename);
}

std::optional<std::string> ZELKFilesFeature::GetFileFromZELK(const std::string& filename) const {
    const ContentFiles& files = ContentFiles::Get();
    // The function is unset until zelk::Manager::Start has installed it, and calling an empty one
    // would throw.
    return files.readDownloaded ? files.readDownloaded(filename) : std::nullopt;
}

std::optional<std::string> ZELKFilesFeature::RawByName(const std::string& filename) const {
    std::optional<std::string> text = GetFileFromZELK(filename);
    if (!text)
        return {};
    std::string ascii;
    for (const char letter : *text) {
        // char may be signed; without the cast, bytes from 0x80 up could be negative and pass as
        // ASCII.
        const auto byte = static_cast<unsigned char>(letter);
        if (byte < 0x80)
            ascii += letter;
        else if (byte >= 0xC0)  // the first byte of a letter that consists of several bytes
            ascii += '?';
    }
    return ascii;
}

engine::Asset<engine::Record> ZELKFilesFeature::RecordFromBundle(const std::string& bundleName,
                                                                 const std::string& fileName) {
    // Only the wanted name is changed to lower case, so a match needs lower-case names in the
    // bundle.
    const std::string wanted = engine::ChangeCase(fileName, engine::LetterCase::Lower);
    engine::Asset<engine::Record> record;
    try {
        ContentFiles::Get().ReadRecords(bundleName, [&](const std::filesystem::path& place) {
            const engine::Bundle bundle(engine::Assets::Get(), place);
            const auto find = [&](const std::string& part) {
                // The added slash lets "/creep." also match a file at the top level. Names() must
                // return the same list each time, because the result is compared with its end
                // below.
                return std::ranges::find_if(
                    bundle.Names(), [&](const std::string& name) { return ("/" + name).find(part) != name.npos; });
            };
            // Prefer the complete name: "creep" finds "creeps/creep.asset", not "creeps/brute.asset".
            auto found = find("/" + wanted + ".");
            if (found == bundle.Names().end())
                found = find(wanted);
            record = found == bundle.Names().end() ? nullptr : bundle.Load<engine::Record>(*found);
        });
    } catch (const std::exception&) {
        foundation::Logger::Error("ZELKFilesFeature", "Failed to load AssetBundle!");
    }
    return record;
}

}  // namespace framework
