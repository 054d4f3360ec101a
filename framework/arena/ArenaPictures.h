#pragma once

#include <string>

namespace engine {
class Image;
}

namespace framework::ArenaPictures {

void Show(engine::Image& image, const std::string& address);  // none: it is switched off
void ShowLeague(engine::Image& image, int league, bool isBig = false);
void ShowSeason(engine::Image& image, int season);
void ShowPoints(engine::Image& image);  // what is won in battles

}  // namespace framework::ArenaPictures
