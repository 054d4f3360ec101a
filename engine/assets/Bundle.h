#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <utility>
#include <vector>

#include "engine/assets/AssetKinds.h"
#include "engine/base/Archive.h"

namespace engine {

class Assets;
class ZipReader;

// A folder or a ZIP file with assets. Assets that are in use stay valid when the bundle is destroyed. If an asset of
// the bundle names others, they are looked for in the bundle first, then in content/.
class Bundle {
public:
    Bundle(Assets& assets, const std::filesystem::path& place);
    ~Bundle();

    // The paths of all files in lower case, with .asset in place of .json.
    const std::vector<std::string>& Names() const { return names; }

    // Finds an asset by its full path, as in Names(), or else by the last part of its path without the extension. Upper
    // and lower case don't matter. Returns null if the asset is missing or of another kind, and throws if it
    // can't be read.
    template <class T>
    Asset<T> Load(std::string_view name) const {
        return Fit<T>(LoadAny(name, typeid(Family<T>)));
    }
    // Returns all assets in the folder with this name. If there are none, it returns what Load finds.
    template <class T>
    std::vector<Asset<T>> LoadParts(std::string_view name) const {
        std::vector<Asset<T>> parts;
        for (const auto& any : LoadAll(name, typeid(Family<T>)))
            if (Asset<T> part = Fit<T>(any))
                parts.push_back(std::move(part));
        return parts;
    }

private:
    friend class Assets;

    template <class T>
    using Family = typename detail::FamilyOf<T>::type;
    using Any = std::shared_ptr<const void>;

    template <class T>
    static Asset<T> Fit(const Any& any) {
        if constexpr (std::is_same_v<Family<T>, T>)
            return std::static_pointer_cast<const T>(any);
        else
            return std::dynamic_pointer_cast<const T>(std::static_pointer_cast<const Family<T>>(any));
    }

    Any LoadAny(std::string_view name, std::type_index type) const;
    Any LoadNamed(std::string_view address, std::type_index type) const;
    std::vector<Any> LoadAll(std::string_view name, std::type_index type) const;
    Any LoadFile(std::size_t index, std::type_index type, std::string_view called = {}) const;

    Assets& assets;
    const std::filesystem::path place;
    std::unique_ptr<ZipReader> archive;
    // True: the folder lies in content/, and its assets are shared with everybody who loads them from there.
    bool isShipped = false;
    std::string address;
    std::vector<std::string> files;
    std::vector<std::string> names;
    mutable std::map<std::pair<std::size_t, std::type_index>, Any> loaded;
};

}  // namespace engine
