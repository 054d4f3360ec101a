#pragma once

#include <cstddef>

namespace tests {

std::size_t Allocations();

}  // namespace tests
