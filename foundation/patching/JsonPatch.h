#pragma once

#include <memory>
#include <vector>

#include "engine/base/Json.h"
#include "foundation/patching/PatchOperation.h"

namespace foundation {

// A patch document. When a single step of it is not complete, none of them counts: half a patch could leave a document
// that fits nobody.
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
