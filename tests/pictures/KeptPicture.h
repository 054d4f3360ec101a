#pragma once

#include <gtest/gtest.h>
#include <string>

#include "engine/picture/Picture.h"

namespace tests {

struct Difference {
    double mean = 0;     // the mean difference of all channels, which go from 0 to 255
    double visible = 0;  // the share of pixels in which a channel differs by more than 24
};
Difference Compare(const engine::Picture& a, const engine::Picture& b);

// Compares a picture with a stored file. If they differ too much, the new picture is saved in build/pictures, so that
// somebody can look at it. KEEP_PICTURES=1 ./test replaces the stored file.
testing::AssertionResult LooksLike(const engine::Picture& picture, const std::string& kept,
                                   double meanDifference = 0.5);

}  // namespace tests
