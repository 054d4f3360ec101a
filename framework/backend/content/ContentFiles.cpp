/*
 * Reads the game's content by name, from a downloaded copy if there is a usable one and otherwise
 * from the files shipped with the game. The hooks readDownloaded and findDownloaded supply the
 * copies and may be unset. ReadNewer, ReadText and ReadRecords catch the errors of a bad copy and
 * pass them to ReportUseless, while errors in shipped files reach the caller. DigestOf goes
 * through the same choice, so it describes the content that is really in use.
 */
#include "framework/backend/content/ContentFiles.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Md5.h"
#include "engine/data/ZipReader.h"
#include "framework/backend/content/FileCodec.h"

namespace framework {

using engine::Files;
using engine::Json;

namespace {

// Reads a shipped file. It can also be shipped encoded, without its extension.
std::optional<std::string> ShippedText(const std::string& name) {
    const Files& files = Files::Get();
    // For "shop.json" the encoded file "shop" is tried first, and config/shop.json only if that
    // one can't be read.
    const std::string bare = std::filesystem::path(name).stem().string();
    if (const auto encoded = files.Read(files.Path(engine::Root::Shipped, "_ZELKEncryptFiles/" + bare)))
        return zelk::FileCodec::DecodeFile(*encoded);
    return files.Read(files.Path(engine::Root::Shipped, "config/" + name));
}

Json Parse(const std::string& text, const std::string& name) {
    Json tree = engine::ParseJson(text, name);
    // Valid JSON such as a list or a number is refused too, because the callers look up parameters
    // by name.
    if (!tree.is_object())
        throw engine::Error(name + ": expected an object");
    return tree;
}

// Returns the same digest for a folder and for an archive with the same files.
std::string DigestOfRecords(const std::filesystem::path& place) {
    // Sorted by name, so the order in which a disk or an archive lists its files doesn't change
    // the digest.
    std::map<std::string, std::string> digests;
    if (std::filesystem::is_directory(place)) {
        // Paths are relative and use forward slashes, to match the names in an archive.
        for (const auto& entry : std::filesystem::recursive_directory_iterator(place))
            if (entry.path().extension() == ".json")
                digests[entry.path().lexically_relative(place).generic_string()] = engine::Md5OfFile(entry.path());
    } else {
        engine::ZipReader archive(place);
        for (std::size_t i = 0; i < archive.Names().size(); ++i)
            digests[archive.Names()[i]] = engine::Md5(archive.Read(i));
    }
    std::string all;
    // The name is part of the sum, so renaming a file changes the digest as well.
    for (const auto& [file, digest] : digests)
        all += file + digest;
    return engine::Md5(all);
}

constexpr const char* addresses[] = {"server", "rooms", "url"};

void RemoveAddresses(Json& parameters) {
    for (const char* name : addresses)
        parameters.erase(name);
    for (Json& part : parameters)
        if (part.is_object())
            RemoveAddresses(part);
}

// Keeps the nesting but drops everything else: {"net": {"url": "a", "tries": 3}, "x": 1} becomes
// {"net": {"url": "a"}}. Branches without an address are left out, or merge_patch would put empty
// objects into the result.
Json AddressesOf(const Json& parameters) {
    Json found = Json::object();
    for (const auto& [name, part] : parameters.items())
        if (std::ranges::count(addresses, name))
            found[name] = part;
        else if (Json below = part.is_object() ? AddressesOf(part) : Json(); !below.empty())
            found[name] = std::move(below);
    return found;
}

// Puts the shipped addresses of services into downloaded parameters. Otherwise, whoever publishes them could lead
// players to his own server, and their games would send it their keys.
void KeepAddresses(Json& newer, const Json& shipped) {
    // Removing comes first, because the merge replaces only names that the shipped file has; an
    // address known only to the download would stay.
    RemoveAddresses(newer);
    newer.merge_patch(AddressesOf(shipped));
}

}  // namespace

ContentFiles& ContentFiles::Get() { return engine::Singles::Now().Of<ContentFiles>(); }

// Call this only from a catch block. It rethrows the current exception to get at its details, and
// without one the program would end.
void ContentFiles::ReportUseless(const std::string& name) const {
    if (!onUseless)
        return engine::ReportException("The downloaded " + name + " is unusable");
    try {
        throw;
    } catch (const std::exception& error) {
        onUseless(name, error);
    }
}

void ContentFiles::ReadShipped(const std::string& name, const Read& read) {
    const std::optional<std::string> text = ShippedText(name);
    // There is nothing left to fall back on, so a missing or broken shipped file is an error for
    // the caller.
    if (!text)
        throw engine::Error("there is no shipped file config/" + name);
    const Json tree = Parse(*text, name);
    engine::JsonReader reader(tree, name);
    read(reader);
}

// False means that there is no copy or that it is unusable. The callback can fail halfway, so
// false doesn't promise that its target is untouched.
bool ContentFiles::ReadNewer(const std::string& name, const Read& read) const {
    const auto text = readDownloaded ? readDownloaded(name) : std::nullopt;
    if (!text)
        return false;
    try {
        Json tree = Parse(*text, name);
        // Without a shipped file the empty object is used, and the download then simply loses its
        // addresses.
        KeepAddresses(tree, engine::ParseJson(ShippedText(name).value_or("{}"), name));
        engine::JsonReader reader(tree, name);
        read(reader);
        return true;
    } catch (const std::exception&) {
        ReportUseless(name);
        return false;
    }
}

std::string ContentFiles::DigestOf(std::initializer_list<const char*> names) const {
    std::string all;
    // The order of the names counts. If a downloaded bundle fails while its digest is computed,
    // nothing has been added yet, so the second try with the shipped one starts cleanly.
    for (const std::string name : names)
        if (name.ends_with(".json"))
            all += name + engine::Md5(ReadText(name));
        else
            ReadRecords(name, [&](const std::filesystem::path& place) { all += name + DigestOfRecords(place); });
    return engine::Md5(all);
}

std::string ContentFiles::ReadText(const std::string& name) const {
    if (const auto newer = readDownloaded ? readDownloaded(name) : std::nullopt)
        try {
            // Parsed only as a check; the caller gets the text unchanged.
            if (name.ends_with(".json"))
                Parse(*newer, name);
            return *newer;
        } catch (const std::exception&) {
            ReportUseless(name);
        }
    return ReadShippedText(name);
}

// Returns an empty text for a missing file, where ReadShipped throws.
std::string ContentFiles::ReadShippedText(const std::string& name) { return ShippedText(name).value_or(""); }

std::filesystem::path ContentFiles::ShippedRecords(std::string_view bundle) {
    return Files::Get().Path(engine::Root::Shipped, "records/" + std::string(bundle));
}

void ContentFiles::ReadRecords(const std::string& bundle,
                               const std::function<void(const std::filesystem::path& place)>& read) const {
    if (const auto downloaded = findDownloaded ? findDownloaded(bundle) : std::nullopt)
        try {
            // The callback runs inside the try block, so its own errors also lead to the shipped
            // bundle. It can therefore be called twice and must cope with a first call that broke
            // off.
            return read(*downloaded);
        } catch (const std::exception&) {
            ReportUseless(bundle);
        }
    read(ShippedRecords(bundle));
}

engine::Asset<engine::Record> ContentFiles::LoadRecord(const std::string& bundle, const std::string& name) const {
    engine::Asset<engine::Record> record;
    // Assigned only once loading succeeds, so a record missing from the download can still come
    // from the shipped bundle if loading reports it by an exception.
    ReadRecords(bundle, [&](const std::filesystem::path& place) {
        record = engine::Bundle(engine::Assets::Get(), place).Load<engine::Record>(name);
    });
    return record;
}

}  // namespace framework
