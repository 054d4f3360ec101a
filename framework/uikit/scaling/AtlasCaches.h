#pragma once

#include <memory>

#include "engine/base/Archive.h"
#include "framework/uikit/scaling/Atlas.h"
#include "framework/uikit/scaling/BundleStorage.h"
#include "framework/uikit/scaling/GraphicSettings.h"
#include "framework/uikit/scaling/ResourceCache.h"

namespace framework {
class BundlerManager;

// A family's atlas that a bundle fills, with the pictures of the family's scale.
class BaseAtlasCache : public ResourceCache {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnDestroy() override;

    virtual std::string Key() const = 0;

    engine::Asset<BundleStorage> storage;
    engine::Ref<BundlerManager> bundler;
    std::string atlasPathTemplate = "Assets/Atlases/{0}";  // the folder of a scale

protected:
    IScaleSelector* Selector() const override;
    engine::Task<bool> LoadResources() override;
    virtual bool IsAtlasAsset(const std::string& assetName) const;  // not of another scale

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

// A family's atlas whose pictures come one by one, when they are asked for.
class AddressableAtlasCache : public ResourceCache {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnDestroy() override;

    virtual std::string Key() const = 0;

    std::string pathTemplate = "QN.GameCore/AtlasSprites/{0}";  // their addresses
    engine::Asset<GraphicSettings> settings;                    // may say where this family's are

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
