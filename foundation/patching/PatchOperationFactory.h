#pragma once

#include <memory>

#include "engine/base/Json.h"

namespace foundation {
class PatchOperation;

namespace PatchOperationFactory {

// Returns null if the element isn't a known operation, or is incomplete.
std::unique_ptr<PatchOperation> GetOperation(const engine::Json& element);

}  // namespace PatchOperationFactory
}  // namespace foundation
