/*
 * Checks how JSON patches are applied to a document, and how JSON pointers are split, printed and
 * followed. A helper applies a patch to one shared document and boils the result down to a short
 * string: the members that differ, or the message of the failure. A table of patches is then
 * compared with such strings, so that successes and failures read alike. Smaller tests cover
 * patches and documents given as text, a patch that fails halfway, a null document, and pointers
 * and their parents.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "foundation/patching/JsonPatcher.h"
#include "foundation/patching/JsonPointer.h"
#include "foundation/patching/PatchOperations.h"

namespace foundation {
namespace {

using namespace std::string_literals;

// Has no spaces, because Outcome() compares it with dump(), which writes the compact form. The
// comparison also needs a Json type that keeps the written order of members, as "n" stands before
// "arr" here.
const std::string document = R"({"a":1,"n":null,"arr":[1,2,3],"o":{},"s":"Text","x~1y":0})";

// Applies the patch to the document. Returns the members that have changed, with a "-" before removed ones, or the
// error's message.
std::string Outcome(const std::string& patch) {
    // Parsed anew on each call, so no row of the table can see what another one did.
    const engine::Json target = engine::Json::parse(document);
    const JsonPatchResult result = JsonPatcher::ApplyTo(target, engine::Json::parse(patch));
    EXPECT_EQ(target.dump(), document) << "the given document never changes";
    // Comes before the general failure, whose prefix this message need not have. A message is
    // appended to the word, so a plain "invalid" in the table also demands that the message is
    // empty.
    if (result.Error() == JsonPatchError::InvalidPatch)
        return "invalid" + result.Message();
    // The common prefix is cut off to keep the table short: "Patch operation fail - RemoveFail:
    // Invalid index" becomes "RemoveFail: Invalid index". A message shorter than the prefix would
    // make substr() throw.
    if (!result.IsSuccess())
        return result.Message().substr(std::string("Patch operation fail - ").size());
    // A member counts as changed if it is new or has another value. contains() must be asked
    // first, because [] on a constant object may not be given a missing key. Each entry ends with
    // a space, which the expected strings have, too.
    std::string changed;
    for (const auto& [key, value] : result.Result().items())
        if (!target.contains(key) || target[key] != value)
            changed += key + ":" + value.dump() + " ";
    // Removed members can only be found by walking the original, so they come last: moving "n" to
    // "b" gives "b:null -n ".
    for (const auto& [key, value] : target.items())
        if (!result.Result().contains(key))
            changed += "-" + key + " ";
    return changed;
}

// Adding refuses a name that exists, but inserts into an array at an index up to its size: with
// three elements, 3 appends and 4 fails. "-" stands for the place after the last element, so there
// is nothing to remove, replace or test. A test compares loosely, as 1 equals "1" and {} equals
// [], yet null differs from "" and the case of letters counts. "/x~1y" finds the member with just
// that name, so "~1" is not translated. One malformed operation makes the whole patch invalid,
// even after a good one.
TEST(JsonPatcherTest, EachOperationSucceedsOrSaysWhyNot) {
    const struct {
        const char *patch, *outcome;
    } cases[] = {
        {R"([])", ""},
        {R"([{"op":"Add","path":"/b","value":null}])", "b:null "},
        {R"([{"op":"add","path":"/a","value":2}])", "AddFail: a already exists"},
        {R"([{"op":"add","path":"/arr/-","value":4}])", "arr:[1,2,3,4] "},
        {R"([{"op":"add","path":"/arr/3","value":4}])", "arr:[1,2,3,4] "},
        {R"([{"op":"add","path":"/arr/+1","value":4}])", "arr:[1,4,2,3] "},
        {R"([{"op":"add","path":"/arr/4","value":4}])", "AddFail: Fail array insert at index 4"},
        {R"([{"op":"add","path":"/arr/-1","value":4}])", "AddFail: Invalid index"},
        {R"([{"op":"add","path":"/a/b","value":4}])", "AddFail: Can't insert in /a/b"},
        {R"([{"op":"add","path":"/none/b","value":4}])", "AddFail: No object to insert to"},
        {R"([{"op":"add","path":"o/b","value":4}])", R"(o:{"b":4} )"},

        {R"([{"op":"remove","path":"/n"}])", "-n "},
        {R"([{"op":"remove","path":"/arr/0"}])", "arr:[2,3] "},
        {R"([{"op":"remove","path":"/x~1y"}])", "-x~1y "},
        {R"([{"op":"remove","path":"/b"}])", "RemoveFail: No node b in target"},
        {R"([{"op":"remove","path":"/arr/-"}])", "RemoveFail: Can't remove from end of array"},
        {R"([{"op":"remove","path":"/arr/3"}])", "RemoveFail: Fail array remove at index 3"},
        {R"([{"op":"remove","path":"/arr/x"}])", "RemoveFail: Invalid index"},
        {R"([{"op":"remove","path":"/n/b"}])", "RemoveFail: No object to remove from"},
        {R"([{"op":"remove","path":"/s/b"}])", "RemoveFail: Can't remove from /s/b"},

        {R"([{"op":"replace","path":"/a","value":[]}])", "a:[] "},
        {R"([{"op":"replace","path":"/arr/2","value":9}])", "arr:[1,2,9] "},
        {R"([{"op":"replace","path":"","value":9}])", "ReplaceFail: No node  in target"},
        {R"([{"op":"replace","path":"/arr/-","value":9}])", "ReplaceFail: Can't replace end of array"},
        {R"([{"op":"replace","path":"/arr/7","value":9}])", "ReplaceFail: Fail array replace at index 7"},
        {R"([{"op":"replace","path":"/b/c","value":9}])", "ReplaceFail: No object to replace in"},
        {R"([{"op":"replace","path":"/a/c","value":9}])", "ReplaceFail: Can't replace in /a/c"},

        {R"([{"op":"copy","from":"/arr/0","path":"/arr/-"}])", "arr:[1,2,3,1] "},
        {R"([{"op":"copy","from":"","path":"/o/all"},{"op":"remove","path":"/o/all/arr"},{"op":"remove","path":"/o"}])",
         "-o "},
        {R"([{"op":"copy","from":"/b","path":"/c"}])", "CopyFail: Element to copy not found"},
        {R"([{"op":"copy","from":"/a","path":"/s"}])", "CopyFail: s already exists"},
        {R"([{"op":"copy","from":"/a","path":"/b/c"}])", "CopyFail: No object to copy to"},
        {R"([{"op":"copy","from":"/a","path":"/arr/9"}])", "CopyFail: Fail array copy to index 9"},
        {R"([{"op":"copy","from":"/a","path":"/s/x"}])", "CopyFail: Can't copy to /s/x"},

        {R"([{"op":"move","from":"/arr/0","path":"/arr/-"}])", "arr:[2,3,1] "},
        {R"([{"op":"move","from":"/n","path":"/b"}])", "b:null -n "},
        {R"([{"op":"move","from":"/a","path":"/a/b"}])", "MoveFail: No object to move to"},
        {R"([{"op":"move","from":"/arr/-","path":"/b"}])", "MoveFail: Node to move not found"},
        {R"([{"op":"move","from":"/a","path":"/arr/9"}])", "MoveFail: Fail array move to index 9"},
        {R"([{"op":"move","from":"/a","path":"/s/x"}])", "MoveFail: Can't move to /s/x"},

        {R"([{"op":"test","path":"/a","value":"1"}])", ""},
        {R"([{"op":"test","path":"/o","value":[]}])", ""},
        {R"([{"op":"test","path":"/n","value":null}])", ""},
        {R"([{"op":"test","path":"/n","value":""}])", "TestFail: Value comparison failed"},
        {R"([{"op":"test","path":"/s","value":"text"}])", "TestFail: Value comparison failed"},
        {R"([{"op":"test","path":"/arr/-","value":3}])", "TestFail: Element to test not found"},
        {R"([{"op":"test","path":"/s/b","value":3}])", "TestFail: Element to test not found"},

        {R"({"op":"remove","path":"/a"})", "invalid"},
        {R"([{"op":"remove","path":"/a"},{"op":"merge","path":"/b"}])", "invalid"},
        {R"([{"op":"remove","path":"/a"},{"op":"add","path":"/b"}])", "invalid"},
        {R"([{"op":"remove"}])", "invalid"},
        {R"([{"op":"copy","path":"/a"}])", "invalid"},
        {R"([null])", "invalid"},
    };
    // Two rows depend on the order inside an operation. Moving "/a" to "/a/b" finds no object,
    // because "a" has been taken out by then. Copying the whole document to "/o/all" and removing
    // "arr" from the copy leaves the real "arr" alone, so a copy shares nothing with its source.
    for (const auto& c : cases)
        EXPECT_EQ(Outcome(c.patch), c.outcome) << c.patch;
}

// The result holds what was done until the failure. "c" has been added, and "a" is gone, because a
// move takes its value out before it looks at the target. The last operation no longer runs, so
// "c" stays.
TEST(JsonPatcherTest, AFailedPatchKeepsItsFirstOperations) {
    // The s suffix passes both as std::string, so the patcher parses them itself and the outcome
    // is read as text.
    const JsonPatchResult result = JsonPatcher::ApplyTo(R"({"a":1,"b":2})"s, R"([
        {"op":"add","path":"/c","value":3}, {"op":"move","from":"/a","path":"/b"}, {"op":"remove","path":"/c"}])"s);
    EXPECT_EQ(result.Message(), "Patch operation fail - MoveFail: b already exists");
    EXPECT_EQ(result.StringResult(), R"({"b":2,"c":3})");
}

TEST(JsonPatcherTest, ANullDocumentCannotBePatched) {
    // The start of the message differs, such as "AddFail" or "MoveFail", so only its end is
    // compared.
    for (const char* operation : {"add", "remove", "replace", "copy", "move", "test"}) {
        // One object carries the members for all six operations, so none of them is turned down as
        // invalid before it looks at the target.
        const std::string patch = R"([{"path":"/a","from":"/b","value":1,"op":")" + std::string(operation) + "\"}]";
        const std::string message = JsonPatcher::ApplyTo("null"s, patch).Message();
        EXPECT_TRUE(message.ends_with("Fail: Target is null")) << message;
    }
}

// Covers an empty pointer, one without a leading slash, empty names and "~1". Each must keep its
// spelling, since error messages quote the path.
TEST(JsonPointerTest, PrintsAsItWasWritten) {
    for (const char* text : {"", "/", "a/b", "/a~1b//c"})
        EXPECT_EQ(JsonPointer::Parse(text).ToString(), text);
    // A pointer with one node has a parent without nodes, which is still a pointer. Only that one
    // has no parent.
    const auto parent = JsonPointer::Parse("a").Parent();
    EXPECT_TRUE(parent->Nodes().empty());
    EXPECT_FALSE(parent->Parent());
    // Hides the constant of the same name, since a document that can be changed is wanted here.
    engine::Json document = {{"a", 1}};
    EXPECT_EQ(PatchMoveOperation::TakeAtPath(document, *parent), document) << "it leads to the whole document";
}

}  // namespace
}  // namespace foundation
