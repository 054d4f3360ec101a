#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/picture/Picture.h"

namespace engine {

class Renderer;
struct TextureCopy;

// A picture as the renderer needs it. It reaches the renderer when it is first drawn, and again after a device reset.
class Texture {
public:
    static std::shared_ptr<Texture> From(Picture picture);
    static std::shared_ptr<Texture> FromFile(std::string bytes);    // PNG or JPEG, decoded when first drawn; else empty
    static std::shared_ptr<Texture> Target(int width, int height);  // can be drawn into; starts clear
    // For large pages that can be had again: `load` runs when the pixels are needed, beside the main thread where a
    // window is open, and they are not kept. The page has a white corner.
    static std::shared_ptr<Texture> Later(int width, int height, std::function<Picture()> load);
    static std::shared_ptr<Texture> Alone(int width, int height, std::function<Picture()> load);  // no page: no corner
    // White shapes, such as letters, that are written one by one. It starts clear, but for its white corner.
    static std::shared_ptr<Texture> Shapes(int width, int height);

    // Such pages have a white square of so many pixels in their upper left corner: plain areas drawn between their
    // pictures take its middle and need no draw call of their own.
    static constexpr int whiteCorner = 8;
    static void PaintWhiteCorner(Picture& page);
    bool HasWhiteCorner() const { return hasWhiteCorner; }

    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    ~Texture();

    int Width() const { return width; }
    int Height() const { return height; }
    Picture Read(Box part) const;                   // of a target, part from its lower left; slow, not for every frame
    void Write(int x, int y, const Picture& part);  // replaces pixels, from the upper left; not in a target or a page
    const std::function<Picture()>& Loader() const { return load; }  // of what can be had again; else none
    bool IsTarget() const { return kind == Kind::Target; }

    // What the Painter may draw instead of the picture itself.
    enum class Twin { None, Grey, White, Premultiplied };
    // The texture's copy on a renderer; none while the pixels are on their way.
    TextureCopy* On(Renderer& renderer, Twin twin = Twin::None, int halvings = 0) const;
    TextureCopy* Ready(const Renderer& renderer) const;  // one of any size that is there already; else none
    int MostHalvings() const;

private:
    enum class Kind { Plain, Target, Later, Shapes };

    Texture(Kind kind, int width, int height);
    Picture TargetPixels(Renderer& renderer) const;
    TextureCopy& CopyFor(Renderer& renderer, Twin twin, int halvings) const;

    Kind kind;
    int width, height;
    bool hasWhiteCorner = false;
    Picture picture;  // what was given or written
    std::function<Picture()> load;
    mutable std::vector<std::unique_ptr<TextureCopy>> copies;
};

}  // namespace engine
