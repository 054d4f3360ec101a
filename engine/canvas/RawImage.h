#pragma once

#include <memory>

#include "engine/canvas/Graphic.h"

namespace engine {

class Texture;

class RawImage : public Graphic {
public:
    void Describe(Archive& archive) override;

    std::shared_ptr<const Texture> texture;  // null: a plain area
    Box part{{0, 0}, {1, 1}};                // in shares of the texture, from its lower left corner

    void SetNativeSize();

    Extent Natural(int axis) const override;
    void Build(std::vector<Mesh>& out) const override;
    Change Look() override;

private:
    const Texture* seenTexture = nullptr;
    Box seenPart;
};

}  // namespace engine
