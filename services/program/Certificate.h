#pragma once

#include <string>

namespace engine {
class Secrets;
}

namespace services {

// What the services show to a game on another computer, so that nobody between them reads along. Nobody has signed it:
// a game knows it by its seal, which the invitation brings. By that seal players' castles know the services, too, so
// its private key lies with the players' keys, and is copied and lost only with them.
class Certificate {
public:
    explicit Certificate(engine::Secrets& keys);  // of the services' folder

    const std::string& Text() const { return text; }  // PEM: the private key, and then the certificate
    std::string Seal() const;                         // "sha256//...", of its public key

private:
    std::string text;
};

}  // namespace services
