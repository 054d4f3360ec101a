#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace framework {

// Tells the elements of a family of canvases (the framework's or the game's) which part of the screen is free of
// notches and round corners, and how many pixels a unit has.
class SafeAreaData : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    float bottomSafeAreaFactor = 1;  // the share of the lower inset that elements really keep free

    const std::string& Key() const { return key; }
    void SetKey(std::string next);
    // The safe part in pixels, with y pointing up; both side margins are as wide as the wider one.
    engine::Box Area() const;
    float ScaleFactor() const;  // the scale of the selector on the same object; 1 if there is none

private:
    std::string key;
    bool started = false;
};

class SafeAreaDataContainer {
public:
    static void Register(SafeAreaData& data);
    static void Unregister(const SafeAreaData& data);
    static SafeAreaData* TryGetData(std::string_view key);
};

}  // namespace framework
