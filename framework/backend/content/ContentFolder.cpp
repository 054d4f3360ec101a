/*
 * Installs a downloaded archive as the content of a version's folder and reads files from it. Fill
 * checks the archive's signature, unpacks it into a second folder, encodes files there, validates
 * the announced ones and only then swaps the folders. Validation reads through ReadText, which
 * decodes, so the encoding must come first.
 */
#include "framework/backend/content/ContentFolder.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Md5.h"
#include "engine/data/Zip.h"
#include "engine/web/RequestKey.h"
#include "foundation/Security.h"
#include "framework/backend/content/FileCodec.h"

namespace framework::zelk {

using engine::Files;
namespace fs = std::filesystem;

// The signature (`hash`) begins with a random part that the server has chosen.
bool ContentFolder::Fits(const std::string& hash, const std::string& md5) const {
    // The whole signature is computed again from its random part: for "ab12-77f0" that is "ab12".
    // Without a '-', the whole text is passed.
    return foundation::Security::EqualHashes(hash, engine::ContentKey(hash.substr(0, hash.find('-')), secret, md5));
}

bool ContentFolder::IsEncrypted(const fs::path& file) const {
    // extension() keeps the dot and the case, so the list must hold ".json", not "json".
    return std::ranges::find(encryptedExtensions, file.extension().string()) != encryptedExtensions.end();
}

std::optional<std::string> ContentFolder::ReadText(const fs::path& file) const {
    return IsEncrypted(file) ? FileCodec::DecodeFileByPath(file) : Files::Read(file);
}

bool ContentFolder::ValidateResources(const remote::ContentNews& news) const {
    std::error_code error;
    return fs::is_directory(place / "Resources", error) &&
           std::ranges::all_of(news.files, [&](const remote::ContentFile& file) {
               try {
                   Files::CheckName(file.name);
                   const std::optional<std::string> bytes = ReadText(place / "Resources" / file.name);
                   // The hash is taken of the decoded text, so it doesn't depend on how the file
                   // is stored here.
                   return bytes && Fits(file.hash, engine::Md5(*bytes));
               } catch (const engine::Error& wrong) {
                   engine::Log(engine::LogLevel::Warning, wrong.what());
                   return false;
               }
           });
}

void ContentFolder::Fill(const fs::path& archive, const remote::ContentNews& news) const {
    if (!Fits(news.hash, engine::Md5OfFile(archive)))
        throw engine::Error("There is difference in hashes. Archive may be corrupted or changed.");
    ContentFolder fresh = *this;
    fresh.place += ".unpacked";
    // Declared before Unpack, so that a half-unpacked folder is removed too if something throws.
    // After the final rename the path is gone, and nothing is left to remove.
    const struct Leftovers {
        ~Leftovers() {
            std::error_code ignored;
            fs::remove_all(place, ignored);
        }
        const fs::path place;
    } leftovers{fresh.place};
    engine::Unpack(archive, fresh.place);
    fresh.EncryptFiles();
    if (!fresh.ValidateResources(news))
        throw engine::Error("The archive lacks files that its list names.");
    // A folder can't be renamed onto one that has files, so the old content goes first.
    fs::remove_all(place);
    fs::rename(fresh.place, place);
}

void ContentFolder::EncryptFiles() const {
    fs::create_directories(place / "Resources");
    // Run this once per unpacking: Encode would wrap an encoded text again, and ReadText removes
    // only one layer.
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(place / "Resources"))
        if (entry.is_regular_file() && IsEncrypted(entry.path()))
            Files::Replace(entry.path(), FileCodec::Encode(Files::Read(entry.path()).value_or("")), "_crypt");
}

}  // namespace framework::zelk
