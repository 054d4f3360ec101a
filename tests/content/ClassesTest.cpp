/*
 * Checks for each registered component class that Describe, which serves both writing and reading,
 * loses nothing: a copy and an object read back from JSON must be written as the same text as the
 * original. The names come from the registry, so a newly registered class is tested without a
 * change here.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/all/RegisterEngine.h"
#include "engine/base/Classes.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/JsonText.h"
#include "engine/objects/Instantiate.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class Writer : public JsonWriter {
public:
    Referable* Link(Referable* now, Referable* (*)(Object&)) override { return now; }  // new objects have no references
};
class Reader : public JsonReader {
public:
    using JsonReader::JsonReader;
    // Keeps what the object has, to match Writer, which writes no real links.
    Referable* Link(Referable* now, Referable* (*)(Object&)) override { return now; }
};

std::string Written(Component& component) {
    Writer writer;
    component.Describe(writer);
    return WriteJson(writer.Result(), true);
}

TEST(ClassesTest, EveryComponentIsWrittenReadAndCopied) {
    RegisterEngine();
    Stage stage;
    const std::vector<std::string_view> names = Classes::Get().Names(typeid(Component));
    // With an empty registry, the loop would check nothing and pass.
    EXPECT_GT(names.size(), 30u);
    for (const std::string_view name : names) {
        SCOPED_TRACE(name);
        Component* first = NewObject("first", nullptr, false)->Add(name);
        const std::string written = Written(*first);
        EXPECT_EQ(Written(*Instantiate(first)), written) << "a copy is the same";
        // The second object starts with its own defaults, so equal text shows that reading accepts
        // what writing produced.
        Component* second = NewObject("second", nullptr, false)->Add(name);
        const Json data = ParseJson(written, name);
        Reader reader(data, name);
        second->Describe(reader);
        EXPECT_EQ(Written(*second), written) << "reading what was written gives the same object";
    }
}

}  // namespace
}  // namespace engine
