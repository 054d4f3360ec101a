#pragma once

#include <memory>

#include "engine/base/Json.h"

namespace foundation {
class PatchOperation;

namespace PatchOperationFactory {

std::unique_ptr<PatchOperation> GetOperation(const engine::Json& element);

}  // namespace PatchOperationFactory
}  // namespace foundation
