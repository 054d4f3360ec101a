#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Keys.h"

namespace engine {
class Image;
}

namespace framework {

// Fills an empty image from its family's atlas, and goes.
class ImageScaler : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::string key, spriteName;
    engine::Ref<engine::Image> image;  // none: the one beside it

private:
    engine::Task<> Fill();
};

// Tells an ImageScaler beside it which family it belongs to, and goes.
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
