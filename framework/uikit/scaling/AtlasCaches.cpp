#include "framework/uikit/scaling/AtlasCaches.h"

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
    const BundleInfo* info = storage ? storage->GetBundleInfoForScale(GraphicScale()) : nullptr;
    if (!info || !bundler)
        co_return false;
    const BundlerManager::BundlePointer bundle = co_await engine::Answer<BundlerManager::BundlePointer>(
        [&](auto done) { bundler->LoadAssetBundle(*info, std::move(done)); });
    if (!bundle) {
        errorMessage = "Request for bundleInfo " + info->Name + " is Failed";
        co_return false;
    }
    const engine::TextValue folder[] = {ScaleUtils::FolderName(GraphicScale())};
    atlasPath = engine::Format(atlasPathTemplate, folder);
    for (const std::string& name : bundle->Names())
        if (IsAtlasAsset(name))
            atlas->AddSprites(bundle->LoadParts<engine::Sprite>(name));
        else
            engine::Log(engine::LogLevel::Warning, "Undefined asset with name '" + name + "' in ResourceCache");
    co_return true;
}

bool BaseAtlasCache::IsAtlasAsset(const std::string& assetName) const {
    return engine::SameLetters(std::string_view(assetName).substr(0, atlasPath.size()), atlasPath);
}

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
