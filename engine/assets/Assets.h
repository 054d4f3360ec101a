#pragma once

#include <cstdint>
#include <exception>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/assets/AssetKinds.h"
#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/core/Answer.h"
#include "engine/core/Completion.h"
#include "engine/core/Task.h"

namespace engine {

class Bundle;
class Files;

struct BundleAnswer {
    std::shared_ptr<Bundle> bundle;
    std::string error;
};

// Loads assets from content/ by their address: the path without its extension, or a part of another asset, such as
// "atlases/core#coin". If content/ has a file "addresses.json", it gives files and folders other addresses. An asset is
// loaded once, shared, and kept until UnloadUnused finds that nobody uses it.
class Assets {
public:
    static Assets& Get();

    Assets();
    Assets(const Assets&) = delete;
    Assets& operator=(const Assets&) = delete;
    ~Assets();

    bool Exists(std::string_view address) const;

    template <class T>
    Asset<T> LoadNow(std::string_view address) {  // throws if the asset can't be loaded
        return Fit<T>(LoadAny(address, typeid(Family<T>)), address);
    }
    template <class T>
    Task<Asset<T>> Load(std::string address) {  // like LoadNow, but the Worker reads the file
        const Any any = co_await LoadLater(address, typeid(Family<T>));
        co_return Fit<T>(any, address);
    }
    template <class T>
    Asset<T> Held(std::string_view address) const {  // null if the asset isn't loaded now
        return Fit<T>(HeldAny(address, typeid(Family<T>)), address);
    }

    std::shared_ptr<Bundle> Open(const std::filesystem::path& bundle);

    // A downloaded bundle is kept in the cache, where it replaces its other versions.
    void Fetch(std::string url, std::uint32_t version, std::function<void(float)> progress, Done<BundleAnswer> done);
    void ForgetFetched(std::string_view url);

    void UnloadUnused();
    // While anybody blocks unloading, the work of UnloadUnused is delayed.
    void BlockUnload(const void* who);
    void UnblockUnload(const void* who);

private:
    template <class T>
    using Family = typename detail::FamilyOf<T>::type;
    using Any = std::shared_ptr<const void>;
    using Key = std::pair<std::type_index, std::string>;
    struct Brought {
        Any asset;
        std::exception_ptr error;
    };
    struct Fetching {
        std::function<void(float)> progress;
        Done<BundleAnswer> done;
    };
    class Source;
    friend class Bundle;

    template <class T>
    static Asset<T> Fit(const Any& any, std::string_view address) {
        const auto asset = std::static_pointer_cast<const Family<T>>(any);
        if constexpr (std::is_same_v<Family<T>, T>) {
            return asset;
        } else {
            Asset<T> fits = std::dynamic_pointer_cast<const T>(asset);
            if (asset && !fits)
                FailClass(address, Classes::Get().NameOf<Family<T>>(*asset));
            return fits;
        }
    }
    [[noreturn]] static void FailClass(std::string_view address, std::string_view found);

    Any LoadAny(std::string_view address, std::type_index type);
    Any HeldAny(std::string_view address, std::type_index type) const;
    Task<Any> LoadLater(std::string address, std::type_index type);
    Task<> Bring(Key key, Completion<Brought> brought);

    Any LoadPath(const std::string& path, std::type_index type);
    Any LoadFile(const Key& key);
    Any Read(std::type_index type, const AssetFile& file, const Bundle* bundle = nullptr);
    Any Add(const Key& key, const Any& asset);
    void ForgetFetched(std::string_view url, const std::filesystem::path& except);
    Any Pick(const std::string& path, std::type_index type, const Any& whole);
    static Key KeyOf(const std::string& path, std::type_index type);
    AssetFile FileOf(const Key& key) const;
    std::string PathOf(std::string_view address) const;
    void Sweep();

    const Files& store;
    std::set<std::string, std::less<>> files;  // in content/; names of folders end in /
    std::map<std::string, std::string, std::less<>> addresses;
    std::map<Key, Any> loaded;
    std::map<Key, Completion<Brought>> coming;
    std::unordered_map<const void*, std::string> paths;
    std::vector<std::string> loading;
    const Bundle* readingFrom = nullptr;
    std::map<std::filesystem::path, std::vector<Fetching>> fetching;
    std::set<const void*> blockers;
    int sweepsLeft = 0;
    Subscription everyFrame;
};

}  // namespace engine
