#pragma once

#include <iosfwd>

class Engine;
class Renderer;

// Plays by lines of words, as somebody does who sees nothing but pictures: `press 683 400`, `wait 2`,
// `picture FILE`. Places are pixels from the upper left corner of the picture. Ends with the lines.
void PlayByWords(Engine& engine, Renderer& renderer, std::istream& words);
