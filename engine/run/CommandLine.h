#pragma once

#include <functional>
#include <limits>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace engine {

// The options a program knows, and what each does.
class CommandLine {
public:
    using Use = std::function<void(const std::string& value)>;  // throws an Error when the value does not fit

    // program: its name, for messages; usage: what the help text begins with.
    CommandLine(std::string program, std::string usage) : program(std::move(program)), usage(std::move(usage)) {}

    // value: its name in the help text, such as "FILE"; empty: the option takes none.
    void Add(std::string name, std::string value, std::string help, Use use);

    // The code with which the program ends at once: 0 after --help, 2 after a wrong option. None: go on.
    std::optional<int> Read(int count, char** texts) const;

    std::string Help() const;

    // How values are read: the whole text must be one.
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
