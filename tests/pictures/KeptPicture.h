#pragma once

#include <gtest/gtest.h>
#include <string>

#include "engine/picture/Picture.h"

namespace tests {

struct Difference {
    double mean = 0;     // of all channels, 0 to 255
    double visible = 0;  // share of pixels with a channel that differs by more than 24
};
Difference Compare(const engine::Picture& a, const engine::Picture& b);

// Compares with the kept file, tests/.../name.png. When they differ, the new picture is written beside the build's
// tests, for somebody to look at; KEEP_PICTURES=1 ./test writes it over the kept one.
testing::AssertionResult LooksLike(const engine::Picture& picture, const std::string& kept,
                                   double meanDifference = 0.5);

}  // namespace tests
