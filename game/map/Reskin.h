#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Another look for a map: each picture of the first list, found by its name, is replaced by the picture at the same
// place in the second list.
class SkinContainer : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<engine::Asset<engine::Sprite>> fromReplace, toReplace;
};

// Applies a skin to its object and everything below it, so that two maps can share one layout.
class Reskin : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    engine::Asset<SkinContainer> skinContainer;
    bool reverse = false;  // true: replaces pictures of the second list by those of the first, which removes the skin

private:
    void Dress(engine::Asset<engine::Sprite>& sprite) const;
};

}  // namespace game
