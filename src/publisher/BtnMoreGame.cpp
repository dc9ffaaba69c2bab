#include "publisher/BtnMoreGame.h"

#include "publisher/sdk/Managers.h"

namespace Qe {

static const Engine::ComponentClass<BtnMoreGame> btnMoreGame("BtnMoreGame");

void BtnMoreGame::OnCreated() {
    if (!Vq::PayManager::Instance().IsMoreGameBtn()) return Owner().Destroy();
    if (auto* button = Get<Engine::Button>()) button->OnClick.Add(this, &BtnMoreGame::OnClickMoreGame);
}

void BtnMoreGame::OnClickMoreGame() { Vq::PayManager::Instance().OpenMoreGame(); }

}  // namespace Qe
