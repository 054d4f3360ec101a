#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/base/Ease.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {

class Sequence;

// Plays small animations when a named flag changes. They are described in data: {"flags": {"IsShown": {"on":
// [{"target": "Icon", "scale": [1, 1], "seconds": 0.2, "at": 0}], "off": [...]}}}
class Switches : public Component {
public:
    Switches();
    ~Switches() override;

    void Describe(Archive& archive) override;

    void Set(std::string_view flag, bool on);
    bool IsOn(std::string_view flag) const;

    Event<const std::string&, bool> onSettled;  // the animation for the flag's new value has ended

private:
    class Step;
    class Flag;

    std::map<std::string, Flag, std::less<>> flags;
};

}  // namespace engine
