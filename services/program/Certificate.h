#pragma once

#include <filesystem>
#include <string>

namespace services {

// What the services show to a game on another computer, so that nobody between them reads along. Nobody has signed it:
// a game knows it by its seal, which the invitation brings.
class Certificate {
public:
    explicit Certificate(const std::filesystem::path& folder);  // drawn once, and readable for its owner alone

    const std::string& Text() const { return text; }  // PEM: the private key, and then the certificate
    std::string Seal() const;                         // "sha256//...", of its public key

private:
    std::string text;
};

}  // namespace services
