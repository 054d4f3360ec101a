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
    std::string error;  // when there is none
};

// What is loaded from content/ by address: an entry of addresses.json, a path without its ending, or a part of another
// asset, "atlases/core#coin". Loaded once and shared; there is no release call: drop the Asset.
class Assets {
public:
    static Assets& Get();

    Assets();
    Assets(const Assets&) = delete;
    Assets& operator=(const Assets&) = delete;
    ~Assets();

    bool Exists(std::string_view address) const;  // loads nothing

    template <class T>
    Asset<T> LoadNow(std::string_view address) {  // throws when it is missing or broken
        return Fit<T>(LoadAny(address, typeid(Family<T>)), address);
    }
    template <class T>
    Task<Asset<T>> Load(std::string address) {  // the same, read beside the main thread
        const Any any = co_await LoadLater(address, typeid(Family<T>));
        co_return Fit<T>(any, address);
    }
    template <class T>
    Asset<T> Held(std::string_view address) const {  // only what is loaded already
        return Fit<T>(HeldAny(address, typeid(Family<T>)), address);
    }

    std::shared_ptr<Bundle> Open(const std::filesystem::path& bundle);  // nothing when it cannot be read

    // A bundle from a server. A version is downloaded once and kept in the cache; a newer one replaces it.
    void Fetch(std::string url, std::uint32_t version, std::function<void(float)> progress, Done<BundleAnswer> done);
    void ForgetFetched(std::string_view url);

    // At the end of the frame: forgets what nobody holds.
    void UnloadUnused();
    void BlockUnload(const void* who);  // requests wait, and become one, until the last blocker goes
    void UnblockUnload(const void* who);

private:
    template <class T>
    using Family = typename detail::FamilyOf<T>::type;
    using Any = std::shared_ptr<const void>;
    using Key = std::pair<std::type_index, std::string>;  // kind and path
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
    Any Pick(const std::string& path, std::type_index type, const Any& whole);  // all of it when no part is named
    static Key KeyOf(const std::string& path, std::type_index type);            // of the file in which it is found
    AssetFile FileOf(const Key& key) const;              // without its bytes; throws when there is none
    std::string PathOf(std::string_view address) const;  // below content/, without ending
    void Sweep();

    const Files& store;
    std::set<std::string, std::less<>> files;                   // all below content/; folders end in /
    std::map<std::string, std::string, std::less<>> addresses;  // addresses.json
    std::map<Key, Any> loaded;
    std::map<Key, Completion<Brought>> coming;
    std::unordered_map<const void*, std::string> paths;  // of what is loaded
    std::vector<std::string> loading;                    // each because the one before names it
    const Bundle* readingFrom = nullptr;
    std::map<std::filesystem::path, std::vector<Fetching>> fetching;
    std::set<const void*> blockers;
    int sweeps = 0;  // still to come, one a frame
    Subscription everyFrame;
};

}  // namespace engine
