#include "minigames/supper_call/supper_call.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/around.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MiniGames::mmg_portalsetup::Scripts {

// ---- a lens

void MmgPortalSetupLens::SetAngle(int angle, float seconds) {
    _angle = angle;
    Tween::TurnLocal(Object(), static_cast<float>(angle), seconds);
}

void MmgPortalSetupLens::ShowLight(bool isLit, bool isLast) {
    ShowIfSet(_fallingRay, nullptr, isLit);
    ShowIfSet(_reflectedRay, nullptr, isLit && isLast);
    ShowIfSet(_dark, nullptr, !isLit);
    ShowIfSet(_lightAdd, nullptr, isLit);
    for (const RayGroup& ray : _rayGroups)
        ShowIfSet(ray._reflectedRay, nullptr, ray._angle == _angle && (isLit || !_fallingRay));
}

// ---- the state

void MmgPortalSetupStage::Init() {
    for (const LensGroup& group : _lensSequence) {
        _lenses.push_back(group._lens);
        const int angle = static_cast<int>(std::nearbyint(group._lens->Object().LocalAngle())) % 360;
        _startAngles.push_back((angle + 360) % 360);
    }
    _presses = TellNumbers(_lenses, &PointerEventsHandler::OnMouseClick, [this](int lens) {
        if (IsActiveStage()) Play(MakeRotation(lens));
    });
}

State MmgPortalSetupStage::GetDefaultState() {
    State state;
    for (const int angle : _startAngles) state.LensInfos.push_back({angle, angle});
    return state;
}

State MmgPortalSetupStage::GetSolvedState() const {
    State state = _state;
    for (std::size_t i = 0; i < _lenses.size(); ++i) state.LensInfos[i].CurrentAngle = _lensSequence[i]._correctAngle;
    return state;
}

bool MmgPortalSetupStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.LensInfos,
                               [](const LensInfo& info) { return info.CurrentAngle >= 0 && info.CurrentAngle < 360; });
}

// Whoever comes back finds those that stand right already fast, unless there was more than one way for the light.
void MmgPortalSetupStage::UpdateState(const State& state) {
    for (int i = 0; i < static_cast<int>(_lenses.size()); ++i) {
        const LensGroup& group = _lensSequence[i];
        const int angle = state.LensInfos[i].CurrentAngle;
        _lenses[i]->SetAngle(angle, 0);
        _lenses[i]->SetEnabled(angle != group._correctAngle || !group._sees.empty());
        FadeLight(group._flowerLit, i < CountRight(), 0);
    }
    ShowChain();
}

// ---- the light

int MmgPortalSetupStage::CountRight() const {
    int right = 0;
    while (right < static_cast<int>(_lensSequence.size()) &&
           _state.LensInfos[right].CurrentAngle == _lensSequence[right]._correctAngle)
        ++right;
    return right;
}

std::vector<int> MmgPortalSetupStage::Lit() const {
    if (_lensSequence.empty() || _lensSequence[0]._sees.empty()) return InOrder(CountRight());
    std::vector<int> lit;
    for (int next = 0; next != -1 && IndexOf(lit, next) == -1;) {
        lit.push_back(next);
        const LensGroup& group = _lensSequence[next];
        const int stop = IndexOf(group._rotationAngles, _state.LensInfos[next].CurrentAngle);
        next = stop == -1 || !group._sees[stop] ? -1 : IndexOf(_lenses, group._sees[stop].Get());
    }
    return lit;
}

void MmgPortalSetupStage::ShowChain() {
    const std::vector<int> lit = Lit();
    for (int i = 0; i < static_cast<int>(_lenses.size()); ++i)
        _lenses[i]->ShowLight(IndexOf(lit, i) != -1, !lit.empty() && i == lit.back());
    for (std::size_t i = 0; i < _says.size(); ++i) {
        ShowIfSet(_says[i], {}, i < lit.size());
        if (i < lit.size()) PutOn(*_says[i], {PlaceOn(_lenses[lit[i]]->Object(), *_says[i]).position});
    }
}

// Once all are lit, only a chain in which each has its flower waits for them.
Routine MmgPortalSetupStage::OpenFlowers() {
    bool isWaitedFor = false;
    for (int i = 0; i < CountRight(); ++i) {
        const auto& flower = _lensSequence[i]._flowerLit;
        if (!flower || flower->GetColor().a == 1) continue;
        FadeLight(flower, true, TWEEN_TIME).TiedTo(Object());
        isWaitedFor = true;
    }
    if (CheckWin()) isWaitedFor &= std::ranges::all_of(_lensSequence, [](const auto& one) { return !!one._flowerLit; });
    if (isWaitedFor) co_await Seconds(TWEEN_TIME);
}

// ---- play

Routine MmgPortalSetupStage::MakeRotation(int lens) {
    PlayIfSet(_lensClick);
    const std::size_t before = Lit().size();
    _state.LensInfos[lens].CurrentAngle = NextAngle(lens);
    RaiseStateUpdateEvent();
    if (Lit().size() > before) PlayIfSet(_litSound);
    _lenses[lens]->SetAngle(_state.LensInfos[lens].CurrentAngle, _turnTime);  // whoever presses again needn't wait
    ShowChain();
    co_await OpenFlowers();
}

int MmgPortalSetupStage::NextAngle(int lens) const {
    const int angle = _state.LensInfos[lens].CurrentAngle;
    if (_rotationAngle != 0) return ((angle + _rotationAngle) % 360 + 360) % 360;
    const List<int>& stops = _lensSequence[lens]._rotationAngles;
    return stops[Around(stops, IndexOf(stops, angle) + 1)];
}

Routine MmgPortalSetupStage::Skip(bool /*isChained*/) {
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    for (std::size_t i = 0; i < _lenses.size(); ++i) _lenses[i]->SetAngle(_state.LensInfos[i].CurrentAngle, 0);
    ShowChain();
    co_await OpenFlowers();
    CompleteIfWon();
}

}  // namespace MiniGames::mmg_portalsetup::Scripts

REGISTER_COMPONENT(MiniGames::mmg_portalsetup::Scripts::MmgPortalSetupLens);
REGISTER_COMPONENT(MiniGames::mmg_portalsetup::Scripts::MmgPortalSetupStage);
