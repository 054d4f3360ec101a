/*
 * Keeps two maps, from keys to atlases and from keys to scale selectors, in one instance shared
 * through engine::Singles. The cache shares ownership of the atlases, but holds plain pointers to
 * the selectors. A selector must therefore be unregistered, under the key it was registered with,
 * before it is destroyed.
 */
#include "framework/uikit/scaling/UICache.h"

#include <utility>

#include "engine/base/Singles.h"
#include "framework/uikit/scaling/Atlas.h"
#include "framework/uikit/scaling/IScaleSelector.h"

namespace framework {

namespace {

template <class Map, class T>
void Forget(Map& map, std::string_view key, const T& what) {
    // Compares addresses, not contents; `&*` yields the address for both shared and plain
    // pointers.
    if (const auto found = map.find(key); found != map.end() && &*found->second == &what)
        map.erase(found);
}

template <class Map>
typename Map::mapped_type Take(const Map& map, std::string_view key) {
    const auto found = map.find(key);
    // An unknown key gives null for either kind of map, so callers must check the result.
    return found == map.end() ? nullptr : found->second;
}

}  // namespace

UICache& UICache::Instance() { return engine::Singles::Now().Of<UICache>(); }

void UICache::RegisterAtlas(const std::string& key, std::shared_ptr<Atlas> atlas) {
    atlasByKey[key] = std::move(atlas);
}
void UICache::UnregisterAtlas(std::string_view key, const Atlas& atlas) { Forget(atlasByKey, key, atlas); }
std::shared_ptr<Atlas> UICache::TakeAtlas(std::string_view key) const { return Take(atlasByKey, key); }

// A second selector with the same key replaces the first without notice.
void UICache::RegisterSelector(const std::string& key, IScaleSelector& selector) { selectorByKey[key] = &selector; }
void UICache::UnregisterSelector(std::string_view key, const IScaleSelector& selector) {
    Forget(selectorByKey, key, selector);
}
IScaleSelector* UICache::TakeSelector(std::string_view key) const { return Take(selectorByKey, key); }

}  // namespace framework
