#include "engine/picture/Material.h"

#include "engine/base/Archive.h"

namespace engine {

void Material::Describe(Archive& archive) {
    archive("look", look)("blend", blend)("parameter", parameter)("amount", amount);
}

void Material::Set(std::string_view name, float value) {
    if (name == parameter)
        amount = value;
}

}  // namespace engine
