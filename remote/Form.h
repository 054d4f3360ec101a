#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Visitor.h"

namespace engine {
struct WebField;
}

namespace remote {
struct Service;

// A player's id in a signature. It adds that player's own key to the signature.
struct Player {
    explicit Player(const std::string& id) : id(id) {}
    const std::string& id;
};

// The fields of a command: the game writes them, and the service reads them. Nested fields are named "clan[title]" and
// "ids[0]". A Json is sent as text, and an empty std::optional isn't sent.
class Form : public engine::Visitor {
public:
    // Refuses the command if one of these texts is empty, both before it is sent and when it arrives.
    template <class... Texts>
    void Need(const Texts&... texts) {
        Demand((!texts.empty() && ...), "No required data");
    }
    void Demand(bool holds, const char* why) const;

    // Signs these values in this order, with the fields "rand_key" and "key". Texts among them must not be empty.
    template <class... Parts>
    void Sign(const Parts&... parts) {
        signer.clear();
        if (whole)
            Signature((std::string() + ... + Signed(parts)));
    }

    // Shows that the sender has this player's key. Every command that changes something of a player, or reads what only
    // he may see, needs either this or a signature that contains the Player.
    void Prove(const Player& player);

    virtual void File(std::string_view name, std::string& bytes, const std::string& fileName, const char* type) = 0;

    // Adds facts about the sender, such as its version. names: the fields, such as "app_id rev".
    virtual void SenderFacts(std::string_view names) = 0;

    // Adds fields that the service doesn't read.
    virtual void ExtraFields(const engine::Json& fields) = 0;

    bool Enter(std::string_view name) override;
    void Leave() override;
    void Item(std::size_t index, std::string& key) override;
    std::size_t Keys(std::size_t now) override;

protected:
    explicit Form(const Service& service) : service(service) {}

    virtual void Signature(const std::string& text) = 0;
    std::string Key(const std::string& text, const std::string& rand, const std::string& playerKey) const;
    // A command that calls Prove, or Sign with a Player, has a field "proof": the time, a dash and the result of
    // ProofOf. The proof covers all that is sent, so nobody can change the command on its way.
    using Fields = std::map<std::string_view, std::string_view>;
    static Fields ByName(const std::vector<engine::WebField>& sent);  // if a name was sent twice, the last value counts
    std::string ProofOf(const Fields& fields, std::string_view path, std::string_view time,
                        const std::string& key) const;
    static constexpr std::string_view proofName = "proof";
    // The number as text, the same in every language; whole numbers have no decimal point.
    static std::string Plain(double number);
    std::string Inner(std::string_view name) const;
    std::string_view Here() const { return places.empty() ? std::string_view() : places.back().name; }

    const Service& service;
    std::string signer;  // the player whose key is used for signing; empty if there is none
    bool whole = true;   // false: the service hasn't read all fields yet, so it can't check signatures

private:
    struct Place {
        std::string name;
        bool isMap = false;
    };

    std::string Signed(const Player& player);
    std::string Signed(const std::string& text);
    std::string Signed(std::int64_t number) { return std::to_string(number); }
    std::string Signed(int number) { return std::to_string(number); }
    std::string Signed(double number) { return Plain(number); }

    std::vector<Place> places;
};

}  // namespace remote
