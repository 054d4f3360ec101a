#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Keys.h"

namespace framework {

// Each of these classes sets the family of canvases for the scaler that follows it on the same object, and then removes
// itself.

class CoreDpiCanvasScalerKey : public engine::Component {
public:
    void OnCreate() override;
};

class BaseSafeAreaScalerKey : public engine::Component {
public:
    void OnCreate() override;

protected:
    virtual std::string ScalerKey() const = 0;
};

class CoreSafeAreaScalerKey : public BaseSafeAreaScalerKey {
protected:
    std::string ScalerKey() const override { return foundation::Keys::SafeAreaCoreDataKey; }
};

class GameSimpleCanvasScalerKey : public BaseSafeAreaScalerKey {
protected:
    std::string ScalerKey() const override { return foundation::Keys::SafeAreaGameDataKey; }
};

}  // namespace framework
