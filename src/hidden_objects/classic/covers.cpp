#include "hidden_objects/classic/covers.h"

#include "core/helpers.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "kits/acting.h"

#include <bit>

namespace {

constexpr std::size_t MostCovers = 32;
constexpr std::uint32_t AllOpen = ~0u;

}  // namespace

// ---- one of them

void CoverController::Init(bool isOpen) {
    _isInPlay = true;
    if (isOpen) Open();
}

void CoverController::Open() {
    OnOpen(*this);
    HOManager::SetInputGameObject(&Object(), false);
    Play(_openAnimationName, _openSounds);
    UpdateInputs(true);
}

void CoverController::Close() {
    Play(_closeAnimationName, _closeSounds);
    HOManager::SetInputGameObject(&Object(), true);
    UpdateInputs(false);
}

void CoverController::Play(const std::string& animation, const std::vector<Asset<AudioClip>>& sounds) {
    if (!animation.empty()) Act(Object(), animation);
    Helpers::PlayRandomEffectSoundFromArray(sounds);
}

void CoverController::UpdateInputs(bool isOpen) {
    for (const auto& object : _lockedObjects) HOManager::SetInputGameObject(object.Get(), isOpen);
}

// ---- all of them

void MarkMechanicCovers::Init(std::function<void()> onClose, std::size_t number) {
    if (_covers.size() > MostCovers)
        return Report::Warning("MarkMechanicCovers contains more then 32 covers, data won't be saved.");
    _saveKey = SceneTransition::CurrentSceneName() + "_ho_add_covers";
    if (number > 0) _saveKey += "_" + std::to_string(number);
    _onClose = std::move(onClose);
    if (PlayerInfo::IsStory() && SaverAdapter::HasKey(_saveKey))
        _openMask = static_cast<std::uint32_t>(SaverAdapter::GetInt(_saveKey));
    _listening.clear();
    for (std::size_t i = 0; i < _covers.size(); ++i) {
        if (!_covers[i]) continue;
        _covers[i]->Init(IsOpen(i));
        _listening.push_back(_covers[i]->OnOpen.Listen([this](CoverController& cover) { OnOpenCover(cover); }));
    }
}

void MarkMechanicCovers::OnOpenCover(CoverController& cover) {
    const auto place = std::find(_covers.begin(), _covers.end(), &cover);
    if (place == _covers.end()) return;
    if (std::popcount(_openMask) >= _coversOpenMax) {
        for (std::size_t i = 0; i < _covers.size(); ++i)
            if (IsOpen(i) && _covers[i] && _covers[i] != &cover) _covers[i]->Close();
        if (_onClose) _onClose();
        _openMask = 0;
    }
    _openMask |= 1u << (place - _covers.begin());
    Store();
}

void MarkMechanicCovers::OnStageComplete() {
    if (_covers.size() > MostCovers) return;
    _listening.clear();
    for (std::size_t i = 0; i < _covers.size(); ++i) {
        if (!_covers[i]) continue;
        if (!IsOpen(i)) _covers[i]->Open();
        _covers[i]->UpdateInputs(false);
    }
    _openMask = AllOpen;
    Store();
}

void MarkMechanicCovers::Store() const {
    if (!PlayerInfo::IsStory()) return;
    SaverAdapter::SetInt(_saveKey, static_cast<int>(_openMask));
    SaverAdapter::Save();
}

SceneObject* MarkMechanicCovers::IsBlockThisTask(const SceneObject& go) const {
    for (std::size_t i = 0; i < _covers.size() && i < MostCovers; ++i)
        if (_covers[i] && !IsOpen(i) && _covers[i]->Hides(go)) return &_covers[i].Get()->HintObject();
    return nullptr;
}

void MarkMechanicCovers::UpdateInputs() {
    for (std::size_t i = 0; i < _covers.size() && i < MostCovers; ++i)
        if (_covers[i]) _covers[i]->UpdateInputs(IsOpen(i));
}

REGISTER_COMPONENT(CoverController);
REGISTER_RECORD(MarkMechanicCovers);
