#pragma once

namespace engine {

void RegisterTouch();  // what data may name

}  // namespace engine
