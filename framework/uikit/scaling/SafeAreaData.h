#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace framework {

// On the canvas of a family: which part of the screen its screens may use, and how many pixels its units have.
class SafeAreaData : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    float bottomSafeAreaFactor = 1;  // below, elements keep clear by this share only

    const std::string& Key() const { return key; }
    void SetKey(std::string next);
    engine::Box Area() const;   // pixels, y up; as far from the left as from the right
    float ScaleFactor() const;  // of the scale selector beside it; 1 without

private:
    std::string key;
    bool started = false;
};

// The data of all families.
class SafeAreaDataContainer {
public:
    static void Register(SafeAreaData& data);
    static void Unregister(const SafeAreaData& data);
    static SafeAreaData* TryGetData(std::string_view key);  // none for an unknown key
};

}  // namespace framework
