#pragma once

namespace foundation::CommonKeys {

constexpr char osName[] = "and";

}  // namespace foundation::CommonKeys
