#include "frontend/post_outro_player.h"

#include "core/editions.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"

#include <utility>

void PostOutroPlayer::PlayVideo(std::function<void()> onComplete) const {
    const bool isStandard = EditionManager::CurrentEdition() == EditionType::StandardEdition;
    InterfaceController::PlayVideoRequest(isStandard ? _outroSE : _outroCE, std::move(onComplete), true, 0.5f, 0.5f);
}

REGISTER_COMPONENT(PostOutroPlayer);
