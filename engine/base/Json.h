#pragma once

#include <nlohmann/json_fwd.hpp>

namespace engine {

using Json = nlohmann::ordered_json;  // members stay in order, 64-bit whole numbers stay exact

namespace detail {
template <class>
struct SameJson {
    using type = Json;
};
}  // namespace detail

// The same, for templates in headers: only who uses them needs <nlohmann/json.hpp>.
template <class T>
using JsonFor = typename detail::SameJson<T>::type;

}  // namespace engine
