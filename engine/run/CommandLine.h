#pragma once

#include <functional>
#include <limits>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace engine {

class CommandLine {
public:
    using Use = std::function<void(const std::string& value)>;  // throws an Error if the value is wrong

    // `usage` is the beginning of the help text.
    CommandLine(std::string program, std::string usage) : program(std::move(program)), usage(std::move(usage)) {}

    // `value` is the value's name in the help text, such as "FILE". If it is empty, the option takes no value.
    void Add(std::string name, std::string value, std::string help, Use use);

    // Returns the exit code if the program should end at once: 0 after --help, 2 after a wrong option. Otherwise it
    // returns nothing.
    std::optional<int> Read(int count, char** texts) const;

    std::string Help() const;

    // Whole throws an Error if the text isn't a whole number from `least` to `most`, and Positive if it isn't a number
    // above 0.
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
