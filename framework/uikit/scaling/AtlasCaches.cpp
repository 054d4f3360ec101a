/*
 * Ties the loading of pictures to the atlases registered in UICache. Each cache creates and
 * registers its atlas under Key() in OnCreate, before it holds pictures, and unregisters that same
 * atlas in OnDestroy. The bundle version fills its atlas in LoadResources, with the selector for
 * the same key deciding the scale. The addressable version has nothing to load in advance and
 * leaves that to the atlas.
 */
#include "framework/uikit/scaling/AtlasCaches.h"

#include <algorithm>
#include <utility>

#include "engine/assets/Bundle.h"
#include "engine/base/Text.h"
#include "engine/core/Answer.h"
#include "engine/data/Log.h"
#include "engine/language/Format.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/backend/bundles/BundlerManager.h"
#include "framework/uikit/scaling/UICache.h"

namespace framework {

void BaseAtlasCache::Describe(engine::Archive& archive) {
    archive("storage", storage)("bundler", bundler)("atlasPathTemplate", atlasPathTemplate);
}

void BaseAtlasCache::OnCreate() {
    ResourceCache::OnCreate();
    atlas = std::make_shared<EditableAtlas>();
    UICache::Instance().RegisterAtlas(Key(), atlas);
}

void BaseAtlasCache::OnDestroy() { UICache::Instance().UnregisterAtlas(Key(), *atlas); }

IScaleSelector* BaseAtlasCache::Selector() const { return UICache::Instance().TakeSelector(Key()); }

engine::Task<bool> BaseAtlasCache::LoadResources() {
    const BundleStorage::StorageItem* item = storage ? storage->GetItemForScale(GraphicScale()) : nullptr;
    if (!item || !bundler)
        co_return false;
    // Wraps the callback so that the coroutine resumes when done is called. The item is used again
    // after the wait and points into storage, so the list there must not change meanwhile.
    const BundlerManager::BundlePointer bundle = co_await engine::Answer<BundlerManager::BundlePointer>(
        [&](auto done) { bundler->LoadAssetBundle(item->info, std::move(done)); });
    if (!bundle) {
        errorMessage = "Request for bundleInfo " + item->info.Name + " is Failed";
        co_return false;
    }
    // Has to come before the loop, because IsAtlasAsset compares with the atlasPath chosen here.
    ChooseFolder(bundle->Names(), item->scale);
    bool isEmpty = true;
    for (const std::string& name : bundle->Names())
        if (IsAtlasAsset(name)) {
            atlas->AddSprites(bundle->LoadParts<engine::Sprite>(name));
            isEmpty = false;
        } else {
            // An asset outside the folder is only logged and doesn't make loading fail.
            engine::Log(engine::LogLevel::Warning, "Undefined asset with name '" + name + "' in ResourceCache");
        }
    if (isEmpty)
        errorMessage = "Bundle for bundleInfo " + item->info.Name + " has nothing in " + atlasPath;
    co_return !isEmpty;
}

// Finds the folder of the pictures in the bundle. If there is no bundle for the family's scale, another one was loaded
// instead. Its folder can be named after either scale.
void BaseAtlasCache::ChooseFolder(const std::vector<std::string>& names, Scale loaded) {
    // If neither folder matches, atlasPath keeps the last one tried, and the error message in
    // LoadResources names it.
    for (const Scale scale : {GraphicScale(), loaded}) {
        const engine::TextValue folder[] = {ScaleUtils::FolderName(scale)};
        atlasPath = engine::Format(atlasPathTemplate, folder);
        if (std::ranges::any_of(names, [this](const std::string& name) { return IsAtlasAsset(name); }))
            return;
    }
}

bool BaseAtlasCache::IsAtlasAsset(const std::string& assetName) const {
    return engine::SameLetters(std::string_view(assetName).substr(0, atlasPath.size()), atlasPath);
}

void AddressableAtlasCache::Describe(engine::Archive& archive) {
    archive("pathTemplate", pathTemplate)("settings", settings);
}

void AddressableAtlasCache::OnCreate() {
    ResourceCache::OnCreate();
    // The entry's address wins only if it is marked as an addressable group. This must be settled
    // before the atlas is made, since its format can't change later.
    if (const GraphicSettings::Entry* entry = settings ? settings->GetEntry(Key()) : nullptr;
        entry && entry->addressableGroup)
        pathTemplate = entry->addressTemplate;
    atlas = std::make_shared<AddressableAtlas>(pathTemplate);
    UICache::Instance().RegisterAtlas(Key(), atlas);
}

void AddressableAtlasCache::OnDestroy() {
    UICache::Instance().UnregisterAtlas(Key(), *atlas);
    // Empties the atlas even if someone else still shares it.
    atlas->Dispose();
}

IScaleSelector* AddressableAtlasCache::Selector() const { return UICache::Instance().TakeSelector(Key()); }

}  // namespace framework
