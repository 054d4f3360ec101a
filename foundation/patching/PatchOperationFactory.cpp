#include "foundation/patching/PatchOperationFactory.h"

#include "engine/base/Enums.h"
#include "foundation/patching/PatchOperations.h"

namespace foundation::PatchOperationFactory {

namespace {

std::unique_ptr<PatchOperation> Make(PatchOperationType type, engine::JsonView members) {
    switch (type) {
        case PatchOperationType::Add:
            return std::make_unique<PatchAddOperation>(members);
        case PatchOperationType::Remove:
            return std::make_unique<PatchRemoveOperation>(members);
        case PatchOperationType::Replace:
            return std::make_unique<PatchReplaceOperation>(members);
        case PatchOperationType::Copy:
            return std::make_unique<PatchCopyOperation>(members);
        case PatchOperationType::Move:
            return std::make_unique<PatchMoveOperation>(members);
        case PatchOperationType::Test:
            return std::make_unique<PatchTestOperation>(members);
    }
    return nullptr;
}

}  // namespace

std::unique_ptr<PatchOperation> GetOperation(const engine::Json& element) {
    const engine::JsonView members(element);
    const std::optional<int> type = engine::EnumNames::Of<PatchOperationType>().ValueOf(members["op"].Text());
    std::unique_ptr<PatchOperation> operation = type ? Make(static_cast<PatchOperationType>(*type), members) : nullptr;
    return operation && operation->IsValid() ? std::move(operation) : nullptr;
}

}  // namespace foundation::PatchOperationFactory
