#include "engine/picture/AtlasPage.h"

#include <algorithm>
#include <atomic>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <string>
#include <thread>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/picture/SpriteFile.h"
#include "engine/picture/Texture.h"

namespace engine {

namespace {

class Digest {
public:
    void Add(std::uint64_t value) {
        sum = (sum ^ value) * 0x100000001b3;
        sum ^= sum >> 32;
    }
    void Add(std::string_view bytes) {
        Add(bytes.size());
        for (; bytes.size() >= 8; bytes.remove_prefix(8)) {
            std::uint64_t value = 0;
            std::copy_n(bytes.data(), 8, reinterpret_cast<char*>(&value));
            Add(value);
        }
        for (const char byte : bytes)
            Add(static_cast<unsigned char>(byte));
    }
    std::string Text() const {
        char text[17];
        std::snprintf(text, sizeof text, "%016llx", static_cast<unsigned long long>(sum));
        return text;
    }

private:
    std::uint64_t sum = 0xcbf29ce484222325;
};

template <class Call>
void SideBySide(std::size_t count, Call call) {
    std::atomic<std::size_t> next = 0;
    const auto work = [&] {
        for (std::size_t i = next++; i < count; i = next++)
            call(i);
    };
    std::vector<std::jthread> others;
    const std::size_t cores = std::max(1u, std::thread::hardware_concurrency());
    while (others.size() + 1 < std::min(cores, count))
        others.emplace_back(work);
    work();
}

void PutWithEdge(Picture& page, const Picture& picture, int x, int y) {
    page.Put(picture, x, y);
    const int right = x + picture.width - 1, bottom = y + picture.height - 1;
    for (int row = y; row <= bottom; ++row)
        for (int i = 1; i <= AtlasPage::edge; ++i) {
            page.At(x - i, row) = page.At(x, row);
            page.At(right + i, row) = page.At(right, row);
        }
    for (int i = 1; i <= AtlasPage::edge; ++i)
        for (int column = x - AtlasPage::edge; column <= right + AtlasPage::edge; ++column) {
            page.At(column, y - i) = page.At(column, y);
            page.At(column, bottom + i) = page.At(column, bottom);
        }
}

// Empty if the file is missing or damaged; then the page is created anew.
Picture Kept(const std::filesystem::path& file) {
    try {
        return Picture::FromRuns(Files::Read(file).value_or(""));
    } catch (const Error& error) {
        Log(LogLevel::Warning, error.what());
        return {};
    }
}

void Keep(const std::filesystem::path& file, const Picture& page) {
    const std::string runs = page.Runs();
    std::error_code error;
    std::filesystem::create_directories(file.parent_path(), error);
    std::filesystem::path fresh = file;
    fresh += ".tmp";
    const bool written = static_cast<bool>(
        std::ofstream(fresh, std::ios::binary).write(runs.data(), static_cast<std::streamsize>(runs.size())).flush());
    if (written)
        std::filesystem::rename(fresh, file, error);
    if (!written || error)
        std::filesystem::remove(fresh, error);
}

}  // namespace

Picture AtlasPage::Load() const {
    Digest digest;
    digest.Add(static_cast<std::uint64_t>(size.width) << 32 | static_cast<std::uint64_t>(size.height));
    for (const Item& item : items) {
        for (const int number : {item.x, item.y, item.size.width, item.size.height})
            digest.Add(static_cast<std::uint64_t>(number));
        digest.Add(item.bytes);
    }
    const std::filesystem::path kept = cache / (digest.Text() + ".page");
    Picture page = Kept(kept);
    if (page.width == size.width && page.height == size.height)
        return page;

    page = Picture(size.width, size.height);
    Texture::PaintWhiteCorner(page);
    SideBySide(items.size(), [&](std::size_t i) {
        const Item& item = items[i];
        const Picture picture = SpriteFile::Draw(item.file, item.bytes, item.size);
        if (picture.IsEmpty())
            Log(LogLevel::Error, item.file.string() + ": cannot be drawn");
        else
            PutWithEdge(page, picture.Part(0, 0, item.size.width, item.size.height), item.x, item.y);
    });
    Keep(kept, page);
    return page;
}

}  // namespace engine
