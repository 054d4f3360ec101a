#include "framework/uikit/scaling/AtlasCaches.h"

#include "engine/base/Archive.h"
#include "framework/uikit/scaling/UICache.h"

namespace framework {

void AddressableAtlasCache::Describe(engine::Archive& archive) { archive("pathTemplate", pathTemplate); }

void AddressableAtlasCache::OnCreate() {
    ResourceCache::OnCreate();
    atlas = std::make_shared<AddressableAtlas>(pathTemplate);
    UICache::Instance().RegisterAtlas(Key(), atlas);
}

void AddressableAtlasCache::OnDestroy() {
    UICache::Instance().UnregisterAtlas(Key(), *atlas);
    atlas->Dispose();
}

IScaleSelector* AddressableAtlasCache::Selector() const { return UICache::Instance().TakeSelector(Key()); }

}  // namespace framework
