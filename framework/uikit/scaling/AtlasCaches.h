#pragma once

#include <memory>

#include "framework/uikit/scaling/Atlas.h"
#include "framework/uikit/scaling/ResourceCache.h"

namespace framework {

// A family's atlas whose pictures come one by one, when they are asked for.
class AddressableAtlasCache : public ResourceCache {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnDestroy() override;

    virtual std::string Key() const = 0;

    std::string pathTemplate = "QN.GameCore/AtlasSprites/{0}";  // their addresses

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
