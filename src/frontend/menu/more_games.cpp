#include "frontend/menu/more_games.h"

#include "core/editions.h"
#include "engine/animation/tween.h"
#include "engine/objects/world.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"

#include <algorithm>

void MoreGamesController::OnCreated() {
    if (!EditionManager::IsMoreGamesWindowEnabled()) return World::Get().Destroy(Object());
    _openButton->SetActive(IsHaveCorrectURLs());
}

bool MoreGamesController::IsHaveCorrectURLs() const {
    return std::ranges::any_of(Object().GetAllInChildren<MoreGamesObjectController>(Search::WithInactive),
                               &MoreGamesObjectController::IsCurrentURLCorrect);
}

void MoreGamesController::AnimateFader(bool isEnteringMoreGamesScreen) {
    _fader->Object().SetActive(true);
    Tween::Fade(_fader, 1, ANIM_DURATION).OnComplete([this, isEnteringMoreGamesScreen] {
        _mainScreen->SetActive(isEnteringMoreGamesScreen);
        Tween::Fade(_fader, 0, ANIM_DURATION).OnComplete([this] { _fader->Object().SetActive(false); });
    });
}

void MoreGamesObjectController::OnCreated() {
    _playButton->OnClick.Add(this, &MoreGamesObjectController::OnPlayButtonClick);
    _playButton->Object().SetActive(IsCurrentURLCorrect());
}

std::string MoreGamesObjectController::GetCurrentURL() const {
    const bool isStandard = EditionManager::CurrentEdition() == EditionType::StandardEdition;
    const std::string* const text = (isStandard ? _seEditionURL : _ceEditionURL).Find();
    std::string url = text ? *text : "";
    std::erase(url, ' ');
    return url;
}

bool MoreGamesObjectController::IsURLCorrect(const std::string& url) {
    const std::size_t host = url.find("://") + 3;
    return (url.starts_with("https://") || url.starts_with("http://")) && host < url.size() && url[host] != '/' &&
           url.find(' ') == url.npos;
}

void MoreGamesObjectController::OnPlayButtonClick() { Ports::Get().links->Open(GetCurrentURL()); }

REGISTER_COMPONENT(MoreGamesController);
REGISTER_COMPONENT(MoreGamesObjectController);
