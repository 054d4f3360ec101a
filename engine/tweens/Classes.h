#pragma once

namespace engine {

void RegisterTweens();  // what data may name

}  // namespace engine
