#pragma once

#include <cstddef>

namespace tests {

// How often this program has asked for memory so far.
std::size_t Allocations();

}  // namespace tests
