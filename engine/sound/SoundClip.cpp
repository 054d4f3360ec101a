#include "engine/sound/SoundClip.h"

#include <SDL_mixer.h>
#include <cstdint>
#include <string_view>

#include "engine/assets/AssetKinds.h"
#include "engine/base/Error.h"

namespace engine {

namespace {

// Reads a little-endian number; 0 if the text is too short.
std::uint64_t NumberAt(std::string_view bytes, std::size_t at, int size) {
    if (at > bytes.size() || bytes.size() - at < static_cast<std::size_t>(size))
        return 0;
    std::uint64_t number = 0;
    for (int i = size - 1; i >= 0; --i)
        number = number << 8 | static_cast<std::uint8_t>(bytes[at + i]);
    return number;
}

// Reads the length from the headers, so that nothing is decoded if there is no sound device.
double LengthOf(std::string_view bytes) {
    double count = 0;
    double perSecond = 0;
    if (bytes.starts_with("OggS")) {
        const std::size_t first = bytes.find("\x01vorbis");
        const std::size_t lastPage = bytes.rfind("OggS");
        if (first != bytes.npos) {
            perSecond = static_cast<double>(NumberAt(bytes, first + 12, 4));
            // The last page contains the number of all samples up to its end.
            count = static_cast<double>(NumberAt(bytes, lastPage + 6, 8));
        }
    } else if (bytes.starts_with("RIFF")) {
        for (std::size_t at = 12; at + 8 <= bytes.size(); at += 8 + NumberAt(bytes, at + 4, 4)) {
            if (bytes.substr(at, 4) == "fmt ")
                perSecond = static_cast<double>(NumberAt(bytes, at + 16, 4));
            if (bytes.substr(at, 4) == "data")
                count = static_cast<double>(NumberAt(bytes, at + 4, 4));
        }
    }
    return perSecond > 0 ? count / perSecond : 0;
}

}  // namespace

std::shared_ptr<const SoundClip> SoundClip::Read(const AssetFile& file) {
    const auto clip = std::make_shared<SoundClip>();
    clip->name = file.address.substr(file.address.rfind('/') + 1);
    clip->length = static_cast<float>(LengthOf(file.bytes));
    if (!(clip->length > 0 && clip->length < 3600))
        throw Error(file.name + ": expected a sound in OGG Vorbis or WAV");
    clip->bytes = file.bytes;
    if (!clip->IsStreamed())
        clip->Decode();
    return clip;
}

SoundClip::~SoundClip() { Mix_FreeChunk(samples); }

void SoundClip::Decode() const {
    if (!samples && Mix_QuerySpec(nullptr, nullptr, nullptr) > 0)
        samples = Mix_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1);
}

}  // namespace engine
