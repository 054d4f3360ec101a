#include "framework/save/format/SaveValidator.h"

#include <algorithm>

#include "engine/data/JsonView.h"

namespace framework {

bool SaveValidator::Validate(const Save& save) const {
    const engine::JsonView data(save.Data());
    return save.Valid() && data.IsObject() && std::ranges::all_of(checkKeys, [&](const std::string& key) {
               return data[key].IsObject() && !data[key].Items().empty();
           });
}

}  // namespace framework
