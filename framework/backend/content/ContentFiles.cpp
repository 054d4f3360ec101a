#include "framework/backend/content/ContentFiles.h"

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
#include "framework/backend/content/FileCodec.h"

namespace framework {

using engine::Files;
using engine::Json;

namespace {

// What players shall not read can be shipped encoded, under its bare name.
std::optional<std::string> ShippedText(const std::string& name) {
    const Files& files = Files::Get();
    const std::string bare = std::filesystem::path(name).stem().string();
    if (const auto encoded = files.Read(files.Path(engine::Root::Shipped, "_ZELKEncryptFiles/" + bare)))
        return zelk::FileCodec::DecodeFile(*encoded);
    return files.Read(files.Path(engine::Root::Shipped, "config/" + name));
}

Json Parse(const std::string& text, const std::string& name) {
    Json tree = engine::ParseJson(text, name);
    if (!tree.is_object())
        throw engine::Error(name + ": expected an object");
    return tree;
}

void ReportUseless(const std::string& name) { engine::ReportException("The downloaded " + name + " is of no use"); }

}  // namespace

ContentFiles& ContentFiles::Get() { return engine::Singles::Now().Of<ContentFiles>(); }

void ContentFiles::ReadShipped(const std::string& name, const Read& read) {
    const std::optional<std::string> text = ShippedText(name);
    if (!text)
        throw engine::Error("there is no file config/" + name);
    const Json tree = Parse(*text, name);
    engine::JsonReader reader(tree, name);
    read(reader);
}

bool ContentFiles::ReadNewer(const std::string& name, const Read& read) const {
    const auto text = readDownloaded ? readDownloaded(name) : std::nullopt;
    if (!text)
        return false;
    try {
        const Json tree = Parse(*text, name);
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
    for (const char* name : names)
        if (const auto downloaded = findDownloaded ? findDownloaded(name) : std::nullopt)
            all += name + engine::Md5OfFile(*downloaded);
    return engine::Md5(all);
}

std::string ContentFiles::ReadText(const std::string& name) const {
    if (const auto newer = readDownloaded ? readDownloaded(name) : std::nullopt)
        try {
            if (name.ends_with(".json"))
                Parse(*newer, name);
            return *newer;
        } catch (const std::exception&) {
            ReportUseless(name);
        }
    return ReadShippedText(name);
}

std::string ContentFiles::ReadShippedText(const std::string& name) { return ShippedText(name).value_or(""); }

std::filesystem::path ContentFiles::ShippedRecords(std::string_view bundle) {
    return Files::Get().Path(engine::Root::Shipped, "records/" + std::string(bundle));
}

void ContentFiles::ReadRecords(const std::string& bundle,
                               const std::function<void(const std::filesystem::path& place)>& read) const {
    if (const auto downloaded = findDownloaded ? findDownloaded(bundle) : std::nullopt)
        try {
            return read(*downloaded);
        } catch (const std::exception&) {
            ReportUseless(bundle);
        }
    read(ShippedRecords(bundle));
}

engine::Asset<engine::Record> ContentFiles::LoadRecord(const std::string& bundle, const std::string& name) const {
    engine::Asset<engine::Record> record;
    ReadRecords(bundle, [&](const std::filesystem::path& place) {
        record = engine::Bundle(engine::Assets::Get(), place).Load<engine::Record>(name);
    });
    return record;
}

}  // namespace framework
