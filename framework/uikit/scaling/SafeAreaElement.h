#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "foundation/Keys.h"

namespace engine {
class UiRect;
}

namespace framework {

// Adjusts an element to notches and round corners, once, when it is created or started.
class SafeAreaElement : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;

    bool inAwake = false;  // true: adjusted when it is created; false: when it starts
    std::string dataKey;   // the key of the SafeAreaData to use; if there is none, the screen's own values are used

    void UpdateSafeArea();  // adjusts the element; a second call would add the insets again

    // The margins of the screen that elements keep free, in canvas units.
    float TopOffset() const;
    float BottomOffset() const;
    float LeftOffset() const;
    float RightOffset() const;

    engine::UiRect& Rect() const;

    engine::Event<> OnPaddingsUpdate;

protected:
    virtual void UpdatePaddings() = 0;

    float scaleFactor = 1;  // pixels for each canvas unit

private:
    engine::Box safeArea;
    float bottomSafeAreaFactor = 1;
};

// Sets the key of the SafeAreaElements on the same object, or of the SafeAreaData if there are none. Then it removes
// itself.
class SafeAreaKey : public engine::Component {
public:
    void OnCreate() override;

protected:
    virtual std::string Key() const = 0;
};

class SafeAreaCoreKey : public SafeAreaKey {
protected:
    std::string Key() const override { return foundation::Keys::SafeAreaCoreDataKey; }
};

class SafeAreaGameKey : public SafeAreaKey {
protected:
    std::string Key() const override { return foundation::Keys::SafeAreaGameDataKey; }
};

}  // namespace framework
