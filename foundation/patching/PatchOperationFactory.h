#pragma once

#include <memory>

#include "engine/base/Json.h"

namespace foundation {
class PatchOperation;

namespace PatchOperationFactory {

// Creates the operation that this element of a patch describes. Returns null if it isn't a known operation, or is
// incomplete.
std::unique_ptr<PatchOperation> GetOperation(const engine::Json& element);

}  // namespace PatchOperationFactory
}  // namespace foundation
