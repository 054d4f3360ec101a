#pragma once

#include <string>

namespace engine {
class Image;
}

namespace framework::ArenaPictures {

void Show(engine::Image& image, const std::string& address);  // an empty address hides the image
void ShowLeague(engine::Image& image, int league, bool isBig = false);
void ShowSeason(engine::Image& image, int season);
void ShowPoints(engine::Image& image);

}  // namespace framework::ArenaPictures
