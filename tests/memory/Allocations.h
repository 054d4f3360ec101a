#pragma once

#include <cstddef>

namespace tests {

// How many times this program has allocated memory so far.
std::size_t Allocations();

}  // namespace tests
