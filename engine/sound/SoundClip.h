#pragma once

#include <memory>
#include <string>

struct Mix_Chunk;

namespace engine {

class AssetFile;

// A sound file, OGG or WAV.
class SoundClip {
public:
    static std::shared_ptr<const SoundClip> Read(const AssetFile& file);  // throws if the file is damaged
    ~SoundClip();

    bool IsStreamed() const { return length > 10; }  // true: it is decoded while it plays, not before

    std::string name;
    float length = 0;  // seconds

private:
    friend class Speaker;

    void Decode() const;  // decodes the sound; needs an open sound device

    std::string bytes;
    mutable Mix_Chunk* samples = nullptr;
};

}  // namespace engine
