#pragma once

#include <functional>
#include <limits>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace engine {

// The options that a program knows, and what each does.
class CommandLine {
public:
    using Use = std::function<void(const std::string& value)>;  // throws an Error if the value is wrong

    // `program` is the program's name for messages, `usage` the beginning of the help text.
    CommandLine(std::string program, std::string usage) : program(std::move(program)), usage(std::move(usage)) {}

    // `value` is the value's name in the help text, such as "FILE". If it is empty, the option takes no value.
    void Add(std::string name, std::string value, std::string help, Use use);

    // Returns the exit code if the program should end at once: 0 after --help, 2 after a wrong option. Otherwise it
    // returns nothing.
    std::optional<int> Read(int count, char** texts) const;

    std::string Help() const;

    // These functions read a whole number from `least` to `most`, and a number above 0. They throw if the text is
    // anything else.
    static int Whole(const std::string& text, int least, int most = std::numeric_limits<int>::max());
    static float Positive(const std::string& text);

private:
    struct Option {
        std::string name, value, help;
        Use use;
    };

    std::string program, usage;
    std::vector<Option> options;
};

}  // namespace engine
