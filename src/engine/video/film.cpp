/*
 * Loads the module that reads films at the first call and gives the caller ownership of what its
 * OpenFilm returns; the outcome of loading is kept, so after a failure later calls throw too.
 */
#include "engine/video/film.h"

#include <SDL_error.h>
#include <SDL_loadso.h>

#include <stdexcept>
#include <string>

std::unique_ptr<Film> Film::Open(const std::filesystem::path& file) {
    using Opener = Film* (*)(const char* file);
    static void* const s_module = SDL_LoadObject(FILM_MODULE);
    static const auto s_open = s_module ? reinterpret_cast<Opener>(SDL_LoadFunction(s_module, "OpenFilm")) : nullptr;
    if (!s_open) throw std::runtime_error(std::string("what reads films is missing: ") + SDL_GetError());
    return std::unique_ptr<Film>(s_open(file.c_str()));
}
