#include <cctype>
#include <filesystem>
#include <gtest/gtest.h>
#include <map>
#include <regex>
#include <set>

#include "app/Classes.h"
#include "engine/assets/Record.h"
#include "engine/base/Classes.h"
#include "engine/data/Files.h"
#include "engine/objects/Component.h"
#include "game/ai/FsmState.h"
#include "game/ai/IRootStateAI.h"
#include "game/players/targets/IEndTarget.h"
#include "game/tutorial/TutorialStep.h"

namespace {

namespace fs = std::filesystem;

constexpr const char* list = "docs/unused.md";

template <class Call>
void EachFile(const char* folder, const std::set<std::string>& endings, const Call& call) {
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (endings.contains(entry.path().extension().string()))
            call(entry.path());
}

template <class Call>
void EachWord(const std::string& text, const Call& call) {
    const auto isLetter = [](char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; };
    for (std::size_t i = 0; i < text.size();) {
        std::size_t end = i;
        while (end < text.size() && isLetter(text[end]))
            ++end;
        if (end > i)
            call(text.substr(i, end - i));
        i = end + 1;
    }
}

// Returns the classes of the framework and the game that data could name, but that neither data nor other code uses.
std::set<std::string> Unused() {
    app::RegisterClasses();
    std::set<std::string> unused;
    for (const std::type_info* kind :
         {&typeid(engine::Component), &typeid(engine::Record), &typeid(game::FsmState), &typeid(game::IEndTarget),
          &typeid(game::IRootStateAI), &typeid(game::TutorialStep)})
        for (const std::string_view name : engine::Classes::Get().Names(*kind))
            unused.emplace(name);
    EachFile("content", {".json"}, [&](const fs::path& file) {
        EachWord(*engine::Files::Read(file), [&](const std::string& word) { unused.erase(word); });
    });

    std::map<std::string, std::string> homes;
    std::map<std::string, std::set<std::string>> mentions;
    const std::regex noUse(R"(//[^\n]*|#include[^\n]*|(class|struct|enum class) \w+;)");
    const std::regex begins(R"(\n(?:class|struct) (\w+)(?: final)?(?: :|\s*\{))");
    const std::regex step(R"((\w+)\(TutorialStep&)");  // a lesson's step is a function, not a class
    for (const char* folder : {"framework", "game", "app"})
        EachFile(folder, {".h", ".cpp"}, [&](const fs::path& file) {
            const std::string text = std::regex_replace(*engine::Files::Read(file), noUse, "");
            const std::string home = fs::path(file).replace_extension().string();
            for (const std::regex& declares : {begins, step})
                for (std::sregex_iterator found(text.begin(), text.end(), declares), end; found != end; ++found)
                    homes.emplace((*found)[1], home);
            if (text.find("Classes::Get()\n") == text.npos && text.find("Classes::Get().Add") == text.npos &&
                text.find("AddAs<") == text.npos)
                EachWord(text, [&](const std::string& word) {
                    if (unused.contains(word))
                        mentions[word].insert(home);
                });
        });
    std::erase_if(unused, [&](const std::string& name) {
        const auto home = homes.find(name);
        if (home == homes.end())
            return true;  // classes of the engine may stay unused
        mentions[name].erase(home->second);
        return !mentions[name].empty();
    });
    return unused;
}

std::set<std::string> Listed() {
    const std::string text = *engine::Files::Read(list);
    const std::regex row(R"(\n\| (`[^|]*`) \| [^|]+ \|)"), name("`(\\w+)`");
    std::set<std::string> listed;
    for (std::sregex_iterator at(text.begin(), text.end(), row), end; at != end; ++at) {
        const std::string names = (*at)[1];
        for (std::sregex_iterator each(names.begin(), names.end(), name); each != end; ++each)
            EXPECT_TRUE(listed.insert((*each)[1]).second) << list << " names " << (*each)[1] << " twice";
    }
    return listed;
}

TEST(UnusedClassesTest, TheListOfUnusedClassesIsUpToDate) {
    const std::set<std::string> unused = Unused(), listed = Listed();
    for (const std::string& name : unused)
        EXPECT_TRUE(listed.contains(name))
            << "Nothing uses " << name << ": no data in content/ names it, no other code "
            << "does. Use it, delete it, or say in " << list << " why it stays.";
    for (const std::string& name : listed)
        EXPECT_TRUE(unused.contains(name)) << name << " is used, or gone: take it out of " << list << ".";
}

TEST(UnusedClassesTest, HeadersThatNobodyIncludesAreListedToo) {
    const std::string text = *engine::Files::Read(list);
    const std::regex include("#include \"([^\"]+)\"");
    std::set<std::string> headers, included;
    for (const char* folder :
         {"engine", "foundation", "framework", "game", "remote", "services", "app", "tests", "bench", "tools"})
        EachFile(folder, {".h", ".cpp"}, [&](const fs::path& file) {
            if (file.extension() == ".h")
                headers.insert(file.string());
            const std::string code = *engine::Files::Read(file);
            for (std::sregex_iterator at(code.begin(), code.end(), include), end; at != end; ++at)
                included.insert((*at)[1]);
        });
    for (const std::string& header : headers)
        EXPECT_NE(included.contains(header), text.find('`' + header + '`') != text.npos)
            << header << " is "
            << (included.contains(header) ? "included: take it out of " : "not included: delete it, or list it in ")
            << list;
}

}  // namespace
