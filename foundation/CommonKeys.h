#pragma once

namespace foundation::CommonKeys {

constexpr char osName[] = "and";  // stands for Android in requests to servers

}  // namespace foundation::CommonKeys
