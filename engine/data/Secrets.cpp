#include "engine/data/Secrets.h"

#include <cstdlib>
#include <fcntl.h>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/FileHandle.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/RandomKeys.h"
#include "engine/data/Records.h"

namespace engine {

namespace {

std::filesystem::path OwnFile() {
    const char* settings = std::getenv("XDG_CONFIG_HOME");
    const char* home = std::getenv("HOME");
    if (settings && *settings)
        return std::filesystem::path(settings) / "castles/secrets.json";
    if (home && *home)
        return std::filesystem::path(home) / ".config/castles/secrets.json";
    return {};
}

}  // namespace

Secrets& Secrets::Get() { return Singles::Now().Of<Secrets>(); }

Secrets::Secrets() {
    file = Files::Get().Path(Root::Shipped).parent_path() / "secrets.json";
    if (std::filesystem::exists(file)) {
        Read();
        return;
    }
    file = OwnFile();
    missing = Missing::Create;
    try {
        Read();
    } catch (const Error& error) {
        // The file can't be read, for example because it belongs to another user. The game continues with new keys,
        // because even the services inside its own process need some.
        Log(LogLevel::Warning, std::string(error.what()) + ". New keys are used until this run ends.");
        file.clear();
    }
}

Secrets::Secrets(std::filesystem::path file, Missing missing) : file(std::move(file)), missing(missing) { Read(); }

const std::string& Secrets::Of(std::string_view name) {
    if (const auto own = borrowed.find(name); own != borrowed.end())
        return own->second;
    auto found = values.find(name);
    if (found == values.end() && missing == Missing::Create) {
        Draw(name);
        found = values.find(name);
    }
    if (found == values.end())
        throw Error(file.string() + ": has no secret \"" + std::string(name) + "\"");
    return found->second;
}

void Secrets::Hide(std::string value) { HideInLog(std::move(value)); }

void Secrets::Read() {
    namespace fs = std::filesystem;
    std::error_code ignored;
    if (missing == Missing::Create)  // older versions created the file so that everybody could read it
        fs::permissions(file, fs::perms::owner_read | fs::perms::owner_write, ignored);
    const std::optional<std::string> text = Files::Read(file);
    if (!text && missing == Missing::Refuse)
        throw Error(file.string() + ": there is no such file of secrets");
    std::map<std::string, std::string> read;
    try {
        ReadRecord(ParseJson(text.value_or(""), ""), read, "");
    } catch (const Error&) {  // the error's text may quote a secret, so it isn't logged
        if (missing == Missing::Refuse)
            throw Error(file.string() + ": expected {\"clans\": \"a secret\", ...}");
        read.clear();
        const std::string aside = file.string() + ".bad";
        fs::copy_file(file, aside, fs::copy_options::overwrite_existing, ignored);
        Log(LogLevel::Warning, file.string() + " is damaged. It was copied to " + aside + " and gets new keys.");
    }
    for (const auto& [name, value] : read) {
        values[name] = value;  // changed in place, because other code holds references to the texts
        Hide(value);
    }
}

void Secrets::Draw(std::string_view name) {
    Change([&] {
        const bool isNew = !values.contains(name);  // the services program may have created it in the meantime
        if (isNew)
            Hide(values[std::string(name)] = RandomKeys().Hex(32));
        return isNew;
    });
}

void Secrets::Keep(const std::map<std::string, std::string>& some) {
    Change([&] {
        bool isNew = false;
        for (const auto& [name, value] : some) {
            isNew |= std::exchange(values[name], value) != value;
            Hide(value);
        }
        return isNew;
    });
}

void Secrets::Borrow(std::map<std::string, std::string, std::less<>> others) {
    borrowed = std::move(others);
    for (const auto& [name, value] : borrowed)
        Hide(value);
}

void Secrets::Change(const std::function<bool()>& change) {
    namespace fs = std::filesystem;
    if (file.empty()) {
        change();
        return;
    }
    std::error_code ignored;
    fs::create_directories(file.parent_path(), ignored);
    fs::permissions(file.parent_path(), fs::perms::owner_all, ignored);
    const FileHandle turn(file.parent_path() / ".lock", O_RDWR | O_CREAT);
    turn.Lock(true);
    Read();
    if (change())  // if the disk is full, the keys are valid for this run only
        Files::TryReplace(file, WriteJson(WriteRecord(values), true), Readers::Owner);
}

}  // namespace engine
