#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "foundation/patching/JsonPointer.h"

namespace foundation {

enum class PatchOperationType { Add, Remove, Replace, Copy, Move, Test };

// One step of a patch.
class PatchOperation {
public:
    static std::optional<PatchOperation> Read(const engine::Json& element);  // none when it is not complete

    PatchOperationType Type() const { return type; }

    // Changes the document, or says why it cannot. A move that finds no place has taken its value out already.
    std::optional<std::string> Execute(engine::Json& document) const;

private:
    std::optional<std::string> Insert(engine::Json& document, engine::Json inserted) const;
    std::optional<std::string> WhyNotFound(engine::Json& parent) const;
    std::optional<std::string> Test(engine::Json& document) const;

    PatchOperationType type = PatchOperationType::Test;
    JsonPointer path, from;
    std::shared_ptr<const engine::Json> value;
};

}  // namespace foundation
