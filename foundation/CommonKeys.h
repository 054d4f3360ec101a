#pragma once

namespace foundation::CommonKeys {

constexpr char osName[] = "and";  // the name of the phone's system in requests to servers

}  // namespace foundation::CommonKeys
