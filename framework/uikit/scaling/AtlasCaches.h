#pragma once

#include <memory>

#include "engine/base/Archive.h"
#include "framework/uikit/scaling/Atlas.h"
#include "framework/uikit/scaling/BundleStorage.h"
#include "framework/uikit/scaling/GraphicSettings.h"
#include "framework/uikit/scaling/ResourceCache.h"

namespace framework {
class BundlerManager;

// Fills the atlas for a family of canvases (the framework's or the game's) from a bundle, with the pictures for the
// family's scale.
class BaseAtlasCache : public ResourceCache {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnDestroy() override;

    virtual std::string Key() const = 0;

    engine::Asset<BundleStorage> storage;
    engine::Ref<BundlerManager> bundler;
    std::string atlasPathTemplate = "Assets/Atlases/{0}";  // the folder in the bundle; {0} is replaced with the scale

protected:
    IScaleSelector* Selector() const override;
    engine::Task<bool> LoadResources() override;
    virtual bool IsAtlasAsset(const std::string& assetName) const;

private:
    void ChooseFolder(const std::vector<std::string>& names, Scale loaded);

    std::string atlasPath;
    std::shared_ptr<EditableAtlas> atlas;
};

class GameCache : public BaseAtlasCache {
public:
    static constexpr char CacheKey[] = "game";
    std::string Key() const override { return CacheKey; }
};

class AddressableAtlasCache : public ResourceCache {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnDestroy() override;

    virtual std::string Key() const = 0;

    std::string pathTemplate = "QN.GameCore/AtlasSprites/{0}";  // the pictures' address; {0} is replaced with the name
    engine::Asset<GraphicSettings> settings;                    // can contain another address for this family

protected:
    IScaleSelector* Selector() const override;
    engine::Task<bool> LoadResources() override { co_return true; }

private:
    std::shared_ptr<AddressableAtlas> atlas;
};

class CoreCache : public AddressableAtlasCache {
public:
    static constexpr char CacheKey[] = "core";
    std::string Key() const override { return CacheKey; }
};

}  // namespace framework
