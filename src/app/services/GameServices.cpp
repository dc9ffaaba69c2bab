#include "app/services/GameServices.h"

#include "app/services/BackgroundService.h"
#include "app/services/RateUsService.h"

namespace Trazzle::ServiceUtil {

namespace {

GameServices* instance = nullptr;
bool isInitialized = false;

}  // namespace

GameServices* GameServices::Instance() {
    if (std::exchange(isInitialized, true)) return instance;
    instance = new GameServices;  // for the rest of the process
    instance->InitializeServices();
    return instance;
}

bool GameServices::IsInstanceExist() { return instance != nullptr; }

GameServices::GameServices()
    : backgroundService(std::make_shared<Trazzle::BackgroundService>()),
      rateUsService(std::make_shared<Trazzle::RateUsService>()) {}

void GameServices::InitializeServices() {}

}  // namespace Trazzle::ServiceUtil
