#pragma once

#include <exception>
#include <filesystem>
#include <functional>
#include <initializer_list>
#include <optional>
#include <string>
#include <utility>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"

namespace framework {

// The numbers, texts and records that ship with the game, and that the backend may replace between two releases: the
// only door to them. A damaged download never stops the game: it is reported, and what was shipped serves. A download
// never says where a service is: "server", "rooms" and "url" are always those that were shipped.
class ContentFiles {
public:
    static ContentFiles& Get();

    // Where the downloaded copy of the archive "units" lies, and the text of that of "config.json"; if there is one.
    // Set by who talks to the backend.
    std::function<std::optional<std::filesystem::path>(const std::string& name)> findDownloaded;
    std::function<std::optional<std::string>(const std::string& name)> readDownloaded;
    // Hears why a download was thrown away. Without it, whoever made the game is told.
    std::function<void(const std::string& name, const std::exception& why)> onUseless;

    // Parameters are read by T's Describe, from one file alone: what a download does not say is as in a new T. T may
    // have a Check that throws when nobody could play with it, and a LayOver(shipped) that adds the records which
    // players may own and which the download lacks.
    template <class T>
    T ReadParams(const std::string& name) const {
        T params{};
        const bool isNewer = ReadNewer(name, [&](engine::Archive& from) {
            T newer{};
            from.Any(newer);
            if constexpr (requires { newer.Check(); })
                newer.Check();
            if constexpr (requires { newer.LayOver(newer); })
                newer.LayOver(ReadShippedParams<T>(name));
            params = std::move(newer);
        });
        return isNewer ? params : ReadShippedParams<T>(name);
    }
    template <class T>
    static T ReadShippedParams(const std::string& name) {  // whatever has replaced them
        T params{};
        ReadShipped(name, [&](engine::Archive& from) { from.Any(params); });
        return params;
    }

    // Tells apart devices that play with other numbers: those of these files and bundles that are in use.
    std::string DigestOf(std::initializer_list<const char*> names) const;

    std::string ReadText(const std::string& name) const;          // as it is; empty when nobody has such a file
    static std::string ReadShippedText(const std::string& name);  // whatever has replaced it

    // Records that are delivered together lie in content/records/units/, or in the archive "units".
    static std::filesystem::path ShippedRecords(std::string_view bundle);

    // Calls `read` with the downloaded archive, and with the shipped folder if there is no other or if that call
    // throws.
    void ReadRecords(const std::string& bundle,
                     const std::function<void(const std::filesystem::path& place)>& read) const;

    // One record of a bundle; none when it has no such record.
    engine::Asset<engine::Record> LoadRecord(const std::string& bundle, const std::string& name) const;

private:
    using Read = std::function<void(engine::Archive& from)>;

    static void ReadShipped(const std::string& name, const Read& read);
    void ReportUseless(const std::string& name) const;                // inside a catch
    bool ReadNewer(const std::string& name, const Read& read) const;  // false: there is none, or it is of no use
};

}  // namespace framework
