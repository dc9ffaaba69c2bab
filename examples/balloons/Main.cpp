#include "Balloons.h"
#include "engine/Application.h"

int main() {
    if (!Engine::Application::Start({.name = "balloons", .contentFolder = TRAZZLE_CONTENT})) return 1;
    Balloons::Open();
    Engine::Application::Run();
    Engine::Application::Stop();
}
