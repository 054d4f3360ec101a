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

// Keeps an element clear of notches and round corners: once, when it comes, by what its family's data says.
class SafeAreaElement : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;

    bool inAwake = false;  // when it is created, not when it starts
    std::string dataKey;   // of its family; without data for it: the screen as it is

    void UpdateSafeArea();  // adds the insets to what the element has; a second call adds them again

    // Insets in canvas units.
    float TopOffset() const;
    float BottomOffset() const;
    float LeftOffset() const;
    float RightOffset() const;

    engine::UiRect& Rect() const;

    engine::Event<> OnPaddingsUpdate;

protected:
    virtual void UpdatePaddings() = 0;

    float scaleFactor = 1;  // pixels for a canvas unit

private:
    engine::Box safeArea;
    float bottomSafeAreaFactor = 1;
};

// Tells the elements beside it, or else the data, which family they belong to, and goes.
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
