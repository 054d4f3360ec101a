#pragma once

#include <string>

namespace engine {

// The system's clipboard. If there is none, texts can still be copied within the game.
class Clipboard {
public:
    static Clipboard& Get();

    void Copy(std::string text);
    std::string Text() const;

private:
    std::string copied;
};

}  // namespace engine
