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

// JsonFor<T> is always the type Json. Templates in headers use it, so that only code that uses these templates must
// include <nlohmann/json.hpp>.
template <class T>
using JsonFor = typename detail::SameJson<T>::type;

}  // namespace engine
