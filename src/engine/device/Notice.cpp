#include "engine/device/Notice.h"

#include <SDL.h>

#include "engine/render/Image.h"

// The notices one below the other, all of one height.
asm(R"(
    .section .rodata
    .global trazzleNotices
    .global trazzleNoticesEnd
trazzleNotices:
    .incbin ")" TRAZZLE_NOTICES R"("
trazzleNoticesEnd:
    .byte 0
    .text
)");
extern "C" const char trazzleNotices[], trazzleNoticesEnd[];

namespace Engine {

namespace {

constexpr int noticesCount = 4;

const Image& Pictures() {
    static const Image pictures = Image::FromPng(std::string(trazzleNotices, trazzleNoticesEnd));
    return pictures;
}

}  // namespace

Notice::Notice(Kind kind, const std::string& title) : kind(kind) {
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, Pictures().width,
                              Pictures().height / noticesCount, 0);
}

Notice::~Notice() {
    if (window) SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Notice::Show() {
    const bool isMessage = kind != Kind::WaitingForSave;
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        isLeft |= event.type == SDL_QUIT;
        if (isLeft || (isMessage && (event.type == SDL_MOUSEBUTTONUP || event.type == SDL_KEYDOWN))) isOpen = false;
    }
    SDL_Surface* surface = window ? SDL_GetWindowSurface(window) : nullptr;
    if (!surface) return false;
    Image pictures = Pictures();
    SDL_Surface* all = SDL_CreateRGBSurfaceWithFormatFrom(pictures.pixels.data(), pictures.width, pictures.height, 32,
                                                          pictures.width * 4, SDL_PIXELFORMAT_RGBA32);
    const int height = pictures.height / noticesCount;
    const SDL_Rect part{0, static_cast<int>(kind) * height, pictures.width, height};
    SDL_BlitSurface(all, &part, surface, nullptr);
    SDL_FreeSurface(all);
    SDL_UpdateWindowSurface(window);
    return isOpen;
}

}  // namespace Engine
