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

// Reads the game's numbers, texts and records. They are shipped with the game, and the backend can replace them between
// two releases. All code must read them through this class.
//
// A damaged download never stops the game: the shipped file is used instead. ReadParams never takes the addresses of
// services from a download: "server", "rooms" and "url" have the shipped values.
class ContentFiles {
public:
    static ContentFiles& Get();

    // findDownloaded returns the path of a downloaded archive such as "units", and readDownloaded the text of a
    // downloaded file such as "config.json". Both return nothing for names that weren't downloaded. The backend's
    // client sets them.
    std::function<std::optional<std::filesystem::path>(const std::string& name)> findDownloaded;
    std::function<std::optional<std::string>(const std::string& name)> readDownloaded;
    // Called when a download is unusable. If it isn't set, the error is reported to the makers.
    std::function<void(const std::string& name, const std::exception& why)> onUseless;

    // Reads parameters with T::Describe. Values that a download lacks have the defaults of a new T, not the shipped
    // values. T can have a Check(), which throws for unusable values, and a LayOver(shipped), which adds shipped
    // records that players may still own.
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
    static T ReadShippedParams(const std::string& name) {
        T params{};
        ReadShipped(name, [&](engine::Archive& from) { from.Any(params); });
        return params;
    }

    // Devices that play with the same content have the same digest.
    std::string DigestOf(std::initializer_list<const char*> names) const;

    std::string ReadText(const std::string& name) const;  // empty if there is no such file
    static std::string ReadShippedText(const std::string& name);

    // The folder of a bundle's shipped records, such as content/records/units/. A downloaded bundle is an archive
    // instead.
    static std::filesystem::path ShippedRecords(std::string_view bundle);

    // Calls `read` with the downloaded archive. If there is none, or if that call throws, calls it with the shipped
    // folder.
    void ReadRecords(const std::string& bundle,
                     const std::function<void(const std::filesystem::path& place)>& read) const;

    // Returns null if the bundle has no such record.
    engine::Asset<engine::Record> LoadRecord(const std::string& bundle, const std::string& name) const;

private:
    using Read = std::function<void(engine::Archive& from)>;

    static void ReadShipped(const std::string& name, const Read& read);
    void ReportUseless(const std::string& name) const;                // must be called inside a catch block
    bool ReadNewer(const std::string& name, const Read& read) const;  // false: there is no download, or it is unusable
};

}  // namespace framework
