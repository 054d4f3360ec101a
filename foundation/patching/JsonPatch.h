#pragma once

#include <memory>
#include <vector>

#include "engine/base/Json.h"
#include "foundation/patching/PatchOperation.h"

namespace foundation {

// A patch document. If any of its operations is invalid, none is applied, because half a patch could make a document
// unusable.
class JsonPatch {
public:
    explicit JsonPatch(const engine::Json& data);

    bool IsValid() const { return isValid; }
    const std::vector<std::unique_ptr<PatchOperation>>& Operations() const { return operations; }

private:
    std::vector<std::unique_ptr<PatchOperation>> operations;
    bool isValid = false;
};

}  // namespace foundation
