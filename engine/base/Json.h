#pragma once

#include <nlohmann/json_fwd.hpp>

namespace engine {

using Json = nlohmann::ordered_json;  // members stay in order, 64-bit whole numbers stay exact

}  // namespace engine
