#pragma once

#include <memory>
#include <string>

struct Mix_Chunk;

namespace engine {

class AssetFile;

// A sound file, OGG or WAV.
class SoundClip {
public:
    static std::shared_ptr<const SoundClip> Read(const AssetFile& file);
    ~SoundClip();

    bool IsStreamed() const { return length > 10; }  // true: decoded while it plays, not before

    std::string name;
    float length = 0;  // seconds

private:
    friend class Speaker;

    void Decode() const;  // does nothing if no sound device is open

    std::string bytes;
    mutable Mix_Chunk* samples = nullptr;
};

}  // namespace engine
