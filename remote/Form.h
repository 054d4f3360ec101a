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

// In a signature: the player who asks, and whose own key belongs into it.
struct Player {
    explicit Player(const std::string& id) : id(id) {}
    const std::string& id;
};

// The fields of a command: the game writes them, the service reads them. Members of members are called "clan[title]"
// and "ids[0]"; a Json is sent as its text, an empty std::optional not at all.
class Form : public engine::Visitor {
public:
    // Without these texts the command is refused: before it is sent, and again where it arrives.
    template <class... Texts>
    void Need(const Texts&... texts) {
        Demand((!texts.empty() && ...), "No required data");
    }
    void Demand(bool holds, const char* why) const;

    // The proof, "rand_key" and "key", for these values in this order. Texts among them are needed.
    template <class... Parts>
    void Sign(const Parts&... parts) {
        signer.clear();
        if (whole)
            Signature((std::string() + ... + Signed(parts)));
    }

    // Whoever reads, changes or uses up what belongs to one player shows that he has that player's key: by a signature
    // that names the Player, or, where a command's signature has no place for him, by this.
    void Prove(const Player& player);

    virtual void File(std::string_view name, std::string& bytes, const std::string& fileName, const char* type) = 0;

    // What the sender knows of itself, by the names of the fields: "app_id rev". The service does not look at it.
    virtual void Own(std::string_view names) = 0;

    // Fields of the game's own, whatever they are, ahead of the command's. The service does not look at them either.
    virtual void Free(const engine::Json& fields) = 0;

    bool Enter(std::string_view name) override;
    void Leave() override;
    void Item(std::size_t index, std::string& key) override;
    std::size_t Keys(std::size_t now) override;

protected:
    explicit Form(const Service& service) : service(service) {}

    virtual void Signature(const std::string& text) = 0;
    std::string Key(const std::string& text, const std::string& rand, const std::string& playerKey) const;
    // Every command that names the Player carries this in "proof", behind the time and a dash. It holds for all that is
    // sent, and for nothing else: whoever reads along on the way can change no word, and say nothing in his name.
    using Fields = std::map<std::string_view, std::string_view>;
    static Fields ByName(const std::vector<engine::WebField>& sent);  // of a name given twice the last value
    std::string ProofOf(const Fields& fields, std::string_view path, std::string_view time,
                        const std::string& key) const;
    static constexpr std::string_view proofName = "proof";
    static std::string Plain(double number);         // a whole one without a point, in every language
    std::string Inner(std::string_view name) const;  // of a member or an item of where the archive stands
    std::string_view Here() const { return places.empty() ? std::string_view() : places.back().name; }

    const Service& service;
    std::string signer;  // the player whose key counts; empty: none
    bool whole = true;   // false: fields are still being read, it is too early to judge them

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
