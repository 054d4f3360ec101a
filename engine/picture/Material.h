#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

class Archive;

enum class Look { Plain, Grey, Flat };  // Grey: brightness only. Flat: the shape in one colour
enum class Blend { Normal, Add, Multiply };

// How a picture is drawn; one of a closed set, there are no shaders.
class Material {
public:
    void Describe(Archive& archive);

    void Set(std::string_view name, float value);  // another name: ignored, logged once
    Look Shown() const { return amount >= 0.5f ? look : Look::Plain; }

    Look look = Look::Plain;
    Blend blend = Blend::Normal;
    std::string parameter;  // the name callers use for `amount`
    float amount = 1;       // the look applies from 0.5 on

private:
    std::string unknownName;  // that was last asked for: it is logged once, not in every frame
};

// A copy of the material for whoever shows it alone. `own` is the one it got before; it stays, unless its object was
// copied and the copy shows it, too.
Material& MakeOwn(std::shared_ptr<Material>& shown, std::shared_ptr<Material>& own);

}  // namespace engine
