#pragma once

#include <memory>

#include "engine/base/Json.h"

namespace foundation {
class PatchOperation;

namespace PatchOperationFactory {

// None when the element names no operation, or does not say all that it needs.
std::unique_ptr<PatchOperation> GetOperation(const engine::Json& element);

}  // namespace PatchOperationFactory
}  // namespace foundation
