#pragma once

namespace engine {

void RegisterMatch();  // what data may name

}  // namespace engine
