#include "engine/objects/Classes.h"

#include <nlohmann/json.hpp>

#include "engine/assets/AssetKinds.h"
#include "engine/data/JsonText.h"
#include "engine/objects/Template.h"

namespace engine {

void RegisterObjects() {
    AssetKinds::Get().Add<Template>({"template", {".json"}, [](const AssetFile& file) {
                                         return Template::Read(ParseJson(file.bytes, file.name), file.address);
                                     }});
}

}  // namespace engine
