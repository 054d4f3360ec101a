/*
 * Turns the flat fields of a request into the typed values that a command's Describe asks for, and
 * checks its signatures. Read drives it: while Describe runs, Enter, Keys and Item move the
 * current place, and the Value overloads look up the field that this place names. Sign and Prove
 * set signer in the second pass, and Signature and CheckProof then use it to choose the player's
 * key. A failed check ends the reading with a Refusal.
 */
#include "remote/FormReader.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>
#include <optional>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/data/JsonText.h"
#include "remote/Refusal.h"

namespace remote {

namespace {
// Limits, because services store much of what they are sent.
constexpr std::size_t longestText = 2'000, longestJson = 64 << 10;
}  // namespace

// ByName keeps one entry per name, so three sent fields with two different names give 2 against 3
// and hasUniqueNames is false. The map holds only views, so the text behind sent must outlive this
// reader.
FormReader::FormReader(const Service& service, const std::vector<engine::WebField>& sent, PlayerKeys playerKeys)
    : Form(service),
      fields(ByName(sent)),
      hasUniqueNames(fields.size() == sent.size()),
      playerKeys(std::move(playerKeys)) {}

void FormReader::Read(std::string_view path, const std::function<void(Form& form)>& describe) {
    // While whole is false, Demand throws nothing, and Sign and Prove leave signer empty, so this
    // pass only fills the command's values.
    whole = false;
    describe(*this);
    whole = true;
    describe(*this);
    if (!signer.empty())
        CheckProof(path);
}

void FormReader::File(std::string_view name, std::string& bytes, const std::string&, const char*) {
    bytes = Sent(name);
}

std::string FormReader::Sent(std::string_view name) const {
    const auto found = fields.find(name);
    return std::string(found == fields.end() ? std::string_view() : found->second);
}

bool FormReader::HasBelow(const std::string& name) const {
    // Names are sorted, so if any name starts with "clan[", the first one that isn't less than
    // "clan[" does too.
    const auto next = fields.lower_bound(name + "[");
    return next != fields.end() && next->first.starts_with(name + "[");
}

bool FormReader::Enter(std::string_view name) {
    const std::string full = Inner(name);
    return (fields.contains(full) || HasBelow(full)) && Form::Enter(name);
}

// Counts from 0 up to the first gap: with ids[0], ids[1] and ids[3] the result is 2, and ids[3] is
// never read.
std::size_t FormReader::Items(std::size_t) {
    std::size_t count = 0;
    for (std::string item = Inner("0"); fields.contains(item) || HasBelow(item); item = Inner(std::to_string(count)))
        ++count;
    return count;
}

std::size_t FormReader::Keys(std::size_t now) {
    Form::Keys(now);
    const std::string front = std::string(Here()) + "[";
    std::vector<std::string>& keys = keysOf[std::string(Here())];
    keys.clear();
    for (auto field = fields.lower_bound(front); field != fields.end() && field->first.starts_with(front); ++field) {
        const std::string_view key =
            field->first.substr(front.size(), field->first.find(']', front.size()) - front.size());
        // Sorting puts the fields of one key side by side, so comparing with the last key is
        // enough: prices[a][x], prices[a][y] and prices[b] give a and b.
        if (keys.empty() || keys.back() != key)
            keys.emplace_back(key);
    }
    return keys.size();
}

void FormReader::Item(std::size_t index, std::string& key) {
    // Must come before Form::Item, which pushes the item's place and so changes what Here()
    // returns. Places without an entry in keysOf are lists, whose items are named by index.
    if (const auto keys = keysOf.find(Here()); keys != keysOf.end())
        key = keys->second[index];
    Form::Item(index, key);
}

void FormReader::Value(bool& value) {
    const std::string text = Sent(Here());
    if (!engine::SameLetters(text, "true") && !engine::SameLetters(text, "false") && text != "1" && text != "0")
        Fail("expected true or false");
    value = engine::SameLetters(text, "true") || text == "1";
}

void FormReader::Value(std::int64_t& value) {
    const std::optional<std::int64_t> number = engine::ToNumber<std::int64_t>(Sent(Here()));
    if (!number)
        Fail("expected a whole number");
    value = *number;
}

void FormReader::Value(double& value) {
    const std::optional<double> number = engine::ToNumber<double>(Sent(Here()));
    // A text such as "nan" is refused here even if ToNumber accepts it.
    if (!number || !std::isfinite(*number))
        Fail("expected a number");
    value = *number;
}

void FormReader::Value(std::string& value) {
    value = Sent(Here());
    if (value.size() > longestText)
        Fail("expected " + std::to_string(longestText) + " letters at most");
}

void FormReader::Tree(engine::Json& value) {
    const std::string text = Sent(Here());
    if (text.size() > longestJson)
        Fail("expected " + std::to_string(longestJson >> 10) + " KB at most");
    try {
        value = engine::ParseJson(text, "");
    } catch (const engine::Error&) {
        Fail("expected JSON");
    }
}

void FormReader::Fail(const std::string& why) const {
    // Cut off, because the sender may choose a name of any length.
    throw Refusal{400, std::string(Here().substr(0, 100)) + ": " + why};
}

// Sign joins its parts before it calls this, so signer is already set if a Player was among them.
// Without one, the player's part of the key is empty and a mismatch gives 403 instead of wrongKey.
void FormReader::Signature(const std::string& text) {
    if (Sent("key") != Key(text, Sent("rand_key"), signer.empty() ? std::string() : playerKeys(signer)))
        throw Refusal{signer.empty() ? 403 : wrongKey, strangersKey};
}

void FormReader::CheckProof(std::string_view path) const {
    // For "1700-ab12" the time is "1700", and the whole proof is rebuilt from it and compared. A
    // name that was sent twice is refused, because fields holds only its last value and the proof
    // would not cover the other.
    const std::string proof = Sent(proofName), time = proof.substr(0, proof.find('-'));
    if (!hasUniqueNames || proof != time + "-" + ProofOf(fields, path, time, playerKeys(signer)))
        throw Refusal{wrongKey, strangersKey};
}

}  // namespace remote
