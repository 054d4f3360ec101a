#pragma once

// Names that several parts of the framework share.
namespace foundation::CommonKeys {

constexpr char osName[] = "and";  // how requests to the servers name the phone's system

}  // namespace foundation::CommonKeys
