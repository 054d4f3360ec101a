#include "engine/picture/Material.h"

#include "engine/base/Archive.h"
#include "engine/data/Log.h"

namespace engine {

void Material::Describe(Archive& archive) {
    archive("look", look)("blend", blend)("parameter", parameter)("amount", amount);
}

void Material::Set(std::string_view name, float value) {
    if (name == parameter) {
        amount = value;
    } else if (unknownName != name) {
        unknownName = name;
        Log(LogLevel::Warning, "A material has no parameter \"" + unknownName + "\", only \"" + parameter + "\"");
    }
}

Material& MakeOwn(std::shared_ptr<Material>& shown, std::shared_ptr<Material>& own) {
    constexpr long mine = 2;  // the two references `shown` and `own`
    if (!own || own != shown || own.use_count() > mine)
        shown = own = shown ? std::make_shared<Material>(*shown) : std::make_shared<Material>();
    return *own;
}

}  // namespace engine
