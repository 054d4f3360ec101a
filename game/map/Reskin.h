#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Another look for a map. A picture with the name of one in `fromReplace` is replaced by the picture at the same index
// in `toReplace`.
class SkinContainer : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<engine::Asset<engine::Sprite>> fromReplace, toReplace;
};

class Reskin : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    engine::Asset<SkinContainer> skinContainer;
    bool reverse = false;  // true: removes the skin

private:
    void Dress(engine::Asset<engine::Sprite>& sprite) const;
};

}  // namespace game
