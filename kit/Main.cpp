#include "Kit.h"
#include "engine/Application.h"

// A whole small game made with the interface kit; Kit.cpp puts it together.
//
// kit            from the loader on
// kit STATE      right to the screen of that state, such as "roulette"
int main(int count, char** arguments) {
    Engine::Application::Options options;
    options.name = "trazzle-kit";
    options.title = "Trazzle: interface kit";
    options.contentFolder = TRAZZLE_CONTENT;
    if (!Engine::Application::Start(options)) return 1;
    Kit::Open(count > 1 ? arguments[1] : "");
    Engine::Application::Run();
    Engine::Application::Stop();
}
