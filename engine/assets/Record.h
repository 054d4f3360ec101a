#pragma once

#include <string>

namespace engine {

class Archive;

// Data that is loaded once, shared, compared by address and never changed: {"type": "InfoUnit", ...}.
// Its classes are registered as AddAs<Record, InfoUnit>().
class Record {
public:
    using Family = Record;

    virtual ~Record() = default;
    virtual void Describe(Archive& archive) = 0;

    std::string name;  // of its file, without ending
};

}  // namespace engine
