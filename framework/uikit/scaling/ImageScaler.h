#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Keys.h"

namespace engine {
class Image;
}

namespace framework {

// Sets the picture of an empty image from the atlas of its family of canvases (the framework's or the game's).
class ImageScaler : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::string key, spriteName;
    engine::Ref<engine::Image> image;

private:
    engine::Task<> Fill();
};

class ScalerKey : public engine::Component {
public:
    void OnCreate() override;

protected:
    virtual std::string Key() const = 0;
};

class CoreScalerKey : public ScalerKey {
protected:
    std::string Key() const override { return foundation::Keys::SafeAreaCoreDataKey; }
};

}  // namespace framework
