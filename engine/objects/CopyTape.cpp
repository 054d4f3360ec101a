/*
 * Carries described values from one component to another in memory. The recorder appends plain
 * values to one run of bytes, and assets and trees to lists of their own; the player takes them
 * from the front again. Nothing on the tape tells what a value is, so one differing call would
 * shift everything after it.
 */
#include "engine/objects/CopyTape.h"

#include <cstring>
#include <utility>

#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "engine/objects/Copier.h"

namespace engine {

void CopyTape::Clear() {
    bytes.clear();
    assets.clear();
    trees.clear();
}

void CopyArchive::Fail(const std::string& why) const { throw Error("While copying an object: " + why); }

void CopyArchive::Warn(const std::string& why) const { Log(LogLevel::Warning, "While copying an object: " + why); }

// The recorder's Plain leaves `now` as it is, while the player's overwrites it. So both sides
// return what the source had, here and in Items.
bool CopyArchive::Filled(bool now) {
    Plain(&now, sizeof now);
    return now;
}

std::size_t CopyArchive::Items(std::size_t now) {
    Plain(&now, sizeof now);
    return now;
}

bool CopyRecorder::Plain(void* value, std::size_t size) {
    const auto* from = static_cast<const std::byte*>(value);
    tape.bytes.insert(tape.bytes.end(), from, from + size);
    return true;
}

void CopyRecorder::Value(std::string& value) {
    Items(value.size());
    Plain(value.data(), value.size());
}

void CopyRecorder::Tree(Json& value) { tape.trees.push_back(value); }

Referable* CopyRecorder::Link(Referable* now, Referable* (*)(Object&)) {
    Plain(&now, sizeof now);
    return now;
}

void CopyRecorder::Shared(std::shared_ptr<const void>& asset, const std::type_info&) { tape.assets.push_back(asset); }

bool CopyPlayer::Plain(void* value, std::size_t size) {
    std::memcpy(value, tape.bytes.data() + nextByte, size);
    nextByte += size;
    return true;
}

void CopyPlayer::Value(std::string& value) {
    const std::size_t size = Items(0);
    value.assign(reinterpret_cast<const char*>(tape.bytes.data() + nextByte), size);
    nextByte += size;
}

// Moving empties the entry, so a recording can be played only once.
void CopyPlayer::Tree(Json& value) { value = std::move(tape.trees[nextTree++]); }

Referable* CopyPlayer::Link(Referable*, Referable* (*)(Object&)) {
    Referable* target = nullptr;
    Plain(&target, sizeof target);
    // The tape holds the pointer as the source has it. It is translated only here, while the
    // source objects still carry their `copy` marks.
    return Copier::CopyOf(target);
}

void CopyPlayer::Shared(std::shared_ptr<const void>& asset, const std::type_info&) {
    asset = std::move(tape.assets[nextAsset++]);
}

}  // namespace engine
