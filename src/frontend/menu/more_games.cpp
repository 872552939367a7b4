#include "frontend/menu/more_games.h"

#include "core/editions.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/objects/world.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "interface/closable.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace {

constexpr Color Aside{0.5f, 0.5f, 0.5f, 1};  // a game that isn't in the middle

}  // namespace

void MoreGamesController::OnCreated() {
    if (!EditionManager::IsMoreGamesWindowEnabled()) return World::Get().Destroy(Object());
    if (_backButton) _backButton->OnClick.Add(this, &MoreGamesController::Close);
    PressedByBackKey::AddTo(_backButton);
    if (_openButton) _openButton->SetActive(IsHaveCorrectURLs());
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

// ---- one game

namespace {

std::string FixURLForMac(const LocalizedString& link) {
    const std::string* const text = link.Find();
    std::string url = text ? *text : "";
    std::erase(url, ' ');
    return url;
}

}  // namespace

void MoreGamesObjectController::OnCreated() {
    if (Button* play = Object().GetInChildren<Button>(Search::WithInactive)) {
        play->OnClick.Add(this, &MoreGamesObjectController::OnPlayButtonClick);
        play->Object().SetActive(IsCurrentURLCorrect());
    }
    for (const auto& [link, name] : {std::pair(&_seEditionURLWindows, "SeEditionURLWindows"),
                                     {&_seEditionURLMac, "SeEditionURLMac"},
                                     {&_ceEditionURLWindows, "CeEditionURLWindows"},
                                     {&_ceEditionURLMac, "CeEditionURLMac"}})
        if (!IsURLCorrect(FixURLForMac(*link)))
            Report::Warning("MoreGamesObjectController (" + Object().Name() + "): " + name + " is incorrect link!");
}

std::string MoreGamesObjectController::GetCurrentURL() const {
#ifdef __ANDROID__
    return "";
#else
    const bool isStandard = EditionManager::CurrentEdition() == EditionType::StandardEdition;
    return FixURLForMac(isStandard ? _seEditionURLWindows : _ceEditionURLWindows);
#endif
}

bool MoreGamesObjectController::IsURLCorrect(const std::string& url) {
    const std::size_t host = url.find("://") + 3;
    return (url.starts_with("https://") || url.starts_with("http://")) && host < url.size() && url[host] != '/' &&
           url.find(' ') == url.npos;
}

void MoreGamesObjectController::OnPlayButtonClick() {
    if (IsCurrentURLCorrect()) return (void)Ports::Get().links->Open(GetCurrentURL());
    Report::Warning("MoreGamesObjectController (" + Object().Name() + "): trying to follow incorrect link!");
}

// ---- the row of games

void MoreGamesWithArrowsController::OnCreated() {
    MoreGamesController::OnCreated();
    _playButton->OnClick.Add(this, &MoreGamesWithArrowsController::OnPlayButtonClick);
    _listeners.push_back(_leftArrowButton->OnClick.Listen([this] { OnArrowClick(1); }));
    _listeners.push_back(_rightArrowButton->OnClick.Listen([this] { OnArrowClick(-1); }));
    SetupObjects();
}

void MoreGamesWithArrowsController::SetupObjects() {
    for (int i = 0; IsThere(i); ++i) {
        if (i == _indexOfDefaultSelectedObject) continue;  // it stands where its author has put it
        SceneObject& entry = *_objectsTransforms[i];
        Vec3 place{_centerObjectPosition.x, _centerObjectPosition.y, 0};
        const float way = i < _indexOfDefaultSelectedObject ? _sideObjectsOffsets : -_sideObjectsOffsets;
        (_rotationType == ROTATIONTYPE::HORIZONTAL ? place.x : place.y) += way;
        entry.SetLocalPosition(place);
        entry.SetLocalScale({SCALE, SCALE, 1});
        if (Image* picture = entry.Get<Image>()) picture->SetColor(Aside);
    }
    SetLayers();
    UpdatePlayButtonActive();
}

void MoreGamesWithArrowsController::SetLayers() {
    const int selected = _indexOfDefaultSelectedObject;
    for (const int raised : {selected - 1, selected + 1, selected})
        if (IsThere(raised)) _objectsTransforms[raised]->SetAsLastSibling();
    for (const auto& [arrow, next] : {std::pair(_rightArrowButton, selected - 1), {_leftArrowButton, selected + 1}}) {
        arrow->SetInteractable(IsThere(next));
        if (!IsThere(next)) arrow->OnPointerExit({});  // or it would go on shining under the pointer
    }
}

void MoreGamesWithArrowsController::UpdatePlayButtonActive() {
    const auto* game = _objectsTransforms.at(_indexOfDefaultSelectedObject)->Get<MoreGamesObjectController>();
    _playButton->Object().SetActive(game && game->IsCurrentURLCorrect());
}

void MoreGamesWithArrowsController::OnArrowClick(int direction) {
    if (!IsThere(_indexOfDefaultSelectedObject + direction)) return;
    _indexOfDefaultSelectedObject += direction;
    Rotate(direction);
}

void MoreGamesWithArrowsController::Rotate(int direction) {
    SetLayers();
    UpdatePlayButtonActive();
    SceneObject& comes = *_objectsTransforms[_indexOfDefaultSelectedObject];
    SceneObject& goes = *_objectsTransforms[_indexOfDefaultSelectedObject - direction];
    for (const auto& [entry, way, color, scale] :
         {std::tuple(&comes, 0.f, Color(), 1.f), {&goes, _sideObjectsOffsets * direction, Aside, SCALE}}) {
        MoveAlong(*entry, way);
        Tween::Scale(entry, {scale, scale, 1}, ANIM_DURATION);
        if (Image* picture = entry->Get<Image>()) Tween::Tint(picture, color, ANIM_DURATION);
    }
}

void MoreGamesWithArrowsController::MoveAlong(SceneObject& entry, float way) const {
    if (_rotationType == ROTATIONTYPE::HORIZONTAL)
        Tween::MoveLocalX(entry, _centerObjectPosition.x + way, ANIM_DURATION);
    else
        Tween::MoveLocalY(entry, _centerObjectPosition.y + way, ANIM_DURATION);
}

void MoreGamesWithArrowsController::OnPlayButtonClick() {
    _objectsTransforms.at(_indexOfDefaultSelectedObject)->Get<MoreGamesObjectController>()->OnPlayButtonClick();
}

REGISTER_COMPONENT(MoreGamesController);
REGISTER_COMPONENT(MoreGamesWithArrowsController);
REGISTER_COMPONENT(MoreGamesObjectController);
