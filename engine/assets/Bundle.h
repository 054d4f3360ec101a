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

// A folder or a ZIP file full of assets. Dropping it takes nothing from who holds them.
// What its records name is taken from the bundle when it has a file of just that path, else from content/.
class Bundle {
public:
    Bundle(Assets& assets, const std::filesystem::path& place);  // throws when it cannot be read
    ~Bundle();

    const std::vector<std::string>& Names() const {
        return names;
    }  // lower-case paths, in order; records end in .asset

    // By the full path, else by its last part without ending, in any letter case: archives often write "archer", and a
    // record asked for as "Archer" is then called so.
    // Nothing when it is missing or of another kind; throws when it is broken.
    template <class T>
    Asset<T> Load(std::string_view name) const {
        return Fit<T>(LoadAny(name, typeid(Family<T>)));
    }
    template <class T>
    std::vector<Asset<T>> LoadParts(std::string_view name) const {  // of a folder, all that lie in it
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
    std::unique_ptr<ZipReader> archive;  // none for a folder
    bool isShipped = false;              // a folder below content/: its assets are those that everybody shares
    std::string address;                 // of that folder
    std::vector<std::string> files;      // as they are written there
    std::vector<std::string> names;
    mutable std::map<std::pair<std::size_t, std::type_index>, Any> loaded;
};

}  // namespace engine
