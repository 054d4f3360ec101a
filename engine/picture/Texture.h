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

// A picture that the renderer can draw. Its pixels are sent to the renderer when it is first drawn, and again if the
// renderer has lost or freed them.
class Texture {
public:
    static std::shared_ptr<Texture> From(Picture picture);
    // PNG or JPEG, decoded when it is first drawn; other files give an empty texture.
    static std::shared_ptr<Texture> FromFile(std::string bytes);
    static std::shared_ptr<Texture> Target(int width, int height);  // a texture to draw into; transparent at first
    // Creates a large page that keeps no pixels in memory: `load` returns them whenever they are needed, on another
    // thread if the graphics chip draws. `load` must call PaintWhiteCorner.
    static std::shared_ptr<Texture> Later(int width, int height, std::function<Picture()> load);
    // Like Later, but for a single picture and without a white corner.
    static std::shared_ptr<Texture> Alone(int width, int height, std::function<Picture()> load);
    // Creates a page to which shapes, such as letters, are added one by one with Write. At first everything but the
    // white corner is transparent.
    static std::shared_ptr<Texture> Shapes(int width, int height);

    // The size in pixels of a white square in a page's upper left corner. Plain areas are drawn with its middle, so
    // that they can share a draw call with the page's pictures.
    static constexpr int whiteCorner = 8;
    static void PaintWhiteCorner(Picture& page);
    bool HasWhiteCorner() const { return hasWhiteCorner; }

    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    ~Texture();

    int Width() const { return width; }
    int Height() const { return height; }
    // Returns the pixels of a part, which is given in pixels from the lower left corner. Too slow for every frame.
    Picture Read(Box part) const;
    // Replaces pixels, counted from the upper left corner. Does nothing for targets and for textures with a `load`
    // function.
    void Write(int x, int y, const Picture& part);
    const std::function<Picture()>& Loader() const { return load; }  // empty if the pixels can't be loaded again
    bool IsTarget() const { return kind == Kind::Target; }

    enum class Twin { None, Grey, White, Premultiplied };
    // Returns the renderer's copy of the texture, or null if its pixels aren't ready yet. `halvings` is how many times
    // the copy's width and height are halved.
    TextureCopy* On(Renderer& renderer, Twin twin = Twin::None, int halvings = 0) const;
    // Returns any copy of the unchanged picture that is ready, whatever its size; null if there is none.
    TextureCopy* Ready(const Renderer& renderer) const;
    int MostHalvings() const;

private:
    enum class Kind { Plain, Target, Later, Shapes };

    Texture(Kind kind, int width, int height);
    Picture TargetPixels(Renderer& renderer) const;
    TextureCopy& CopyFor(Renderer& renderer, Twin twin, int halvings) const;

    Kind kind;
    int width, height;
    bool hasWhiteCorner = false;
    Picture picture;
    std::function<Picture()> load;
    mutable std::vector<std::unique_ptr<TextureCopy>> copies;
};

}  // namespace engine
