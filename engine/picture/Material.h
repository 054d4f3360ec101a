#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

class Archive;

enum class Look { Plain, Grey, Flat };  // Grey: only the brightness; Flat: the shape in a single colour
enum class Blend { Normal, Add, Multiply };

// Decides how a picture is drawn. There are no shaders, only these fields.
class Material {
public:
    void Describe(Archive& archive);

    void Set(std::string_view name, float value);
    Look Shown() const { return amount >= 0.5f ? look : Look::Plain; }

    Look look = Look::Plain;
    Blend blend = Blend::Normal;
    std::string parameter;
    float amount = 1;  // `look` is used if this is at least 0.5

private:
    std::string unknownName;  // kept so that it isn't logged in every frame
};

// Gives an object a material of its own, which can be changed without affecting others. `shown`: the material that the
// object uses. `own`: where the object keeps the result for the next call.
Material& MakeOwn(std::shared_ptr<Material>& shown, std::shared_ptr<Material>& own);

}  // namespace engine
