#pragma once

#include <string>

namespace engine {
class Secrets;
}

namespace services {

// The certificate by which games on other computers recognise the services, so that nobody can read the traffic in
// between. It isn't signed by an authority: the game compares its seal with the one in the invitation. Players' castles
// also identify the services by this seal. So the private key is stored, copied and lost together with the players'
// keys.
class Certificate {
public:
    explicit Certificate(engine::Secrets& keys);  // keys: of the services' folder

    const std::string& Text() const { return text; }  // PEM: the private key, and then the certificate
    std::string Seal() const;                         // "sha256//...", of its public key

private:
    std::string text;
};

}  // namespace services
