#include "minigames/glass_zoo/glass_zoo.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MiniGames::mmg_improvealtar {

void Figure::SetHighlightState(bool isHome, float seconds) { Tween::Fade(_outline, isHome ? 1 : 0, seconds); }

// ---- the state

State MmgImproveAltarStageController::GetDefaultState() {
    State state;
    for (const auto& corner : _corners) {
        state.CornerInfos.push_back(corner->Info());
        state.CornerInfos.back().CurrentFigureType = corner->Info().StartFigureType;
    }
    return state;
}

State MmgImproveAltarStageController::GetSolvedState() const {
    State state = _state;
    for (CornerInfo& corner : state.CornerInfos) corner.CurrentFigureType = corner.CorrectFigureType;
    return state;
}

int MmgImproveAltarStageController::CornerOf(const State& state, int figure) const {
    const auto corner = std::find_if(state.CornerInfos.begin(), state.CornerInfos.end(), [&](const CornerInfo& info) {
        return info.CurrentFigureType == _figures[figure]->GetFigureType();
    });
    return corner == state.CornerInfos.end() ? -1 : static_cast<int>(corner - state.CornerInfos.begin());
}

// Each figure stands somewhere, and nothing else does.
bool MmgImproveAltarStageController::IsValid(const State& state) const {
    std::size_t taken = 0;
    for (std::size_t i = 0; i < state.CornerInfos.size(); ++i) {
        taken += state.CornerInfos[i].CurrentFigureType != FigureType::None;
        if (state.CornerInfos[i].CorrectFigureType != _corners[i]->Info().CorrectFigureType) return false;
    }
    for (std::size_t i = 0; i < _figures.size(); ++i)
        if (CornerOf(state, static_cast<int>(i)) == -1) return false;
    return taken == _figures.size();
}

void MmgImproveAltarStageController::ShowState(const State& state) {
    for (int i = 0; i < static_cast<int>(_figures.size()); ++i) {
        PutOn(_figures[i]->Object(), _corners[CornerOf(state, i)]->Object());
        _figures[i]->SetHighlightState(IsHome(i), 0);
    }
}

bool MmgImproveAltarStageController::IsHome(int figure) const {
    return _state.CornerInfos[CornerOf(_state, figure)].CorrectFigureType == _figures[figure]->GetFigureType();
}

bool MmgImproveAltarStageController::CheckWin() {
    return std::all_of(_state.CornerInfos.begin(), _state.CornerInfos.end(),
                       [](const CornerInfo& corner) { return corner.CurrentFigureType == corner.CorrectFigureType; });
}

// Resets and skips let them glide there.
Routine MmgImproveAltarStageController::Travel(State state) {
    Tween last;
    for (int i = 0; i < static_cast<int>(_figures.size()); ++i)
        last = SendTo(_figures[i]->Object(), _corners[CornerOf(state, i)]->Object(), _moveDuration);
    co_await last;
}

// ---- play

std::vector<int> MmgImproveAltarStageController::TargetsOf(int figure) const {
    std::vector<int> corners;
    for (const auto& corner : _corners[CornerOf(_state, figure)]->GetEndCorners())
        corners.push_back(IndexOf(_corners, corner.Get()));
    return corners;
}

// A short pull only tells the way.
void MmgImproveAltarStageController::Carry(int figure, Vec2 pointer) {
    constexpr float Pull = 40, Cosine = 0.8f;
    const Vec2 home = _corners[CornerOf(_state, figure)]->Object().Position();
    const Vec2 pull = pointer - home;
    if (pull.Length() < Pull) return;
    int best = -1;
    float alike = Cosine;
    for (const int corner : TargetsOf(figure)) {
        const Vec2 way = Vec2(_corners[corner]->Object().Position()) - home;
        const float cosine = (way.x * pull.x + way.y * pull.y) / way.Length() / pull.Length();
        if (cosine <= alike) continue;
        best = corner;
        alike = cosine;
    }
    if (best != -1) SendCarried(best);
}

Routine MmgImproveAltarStageController::GoTo(int figure, int corner) {
    SceneObject& object = _figures[figure]->Object();
    const int from = CornerOf(_state, figure);
    const bool isFree = _state.CornerInfos[corner].CurrentFigureType == FigureType::None;
    PlayIfSet(_beginMoveAudio);
    if (!isFree) {
        const Place home = PlaceOn(_corners[from]->Object(), object),
                    target = PlaceOn(_corners[corner]->Object(), object);
        const Vec3 way = target.position - home.position;
        const float near = std::max(0.0f, 1 - _minDistance / way.Length());
        co_await Tween::MoveLocal(object, home.position + way * near, _moveDuration / 2)
            .Ease(Ease::QuadIn)
            .TiedTo(Object());
        PlayIfSet(_clinkAudio);
        co_await SendTo(object, home, _moveDuration).TiedTo(Object());
        co_return;
    }
    std::swap(_state.CornerInfos[from].CurrentFigureType, _state.CornerInfos[corner].CurrentFigureType);
    _figures[figure]->SetHighlightState(false, 0.2f);
    co_await SendTo(object, _corners[corner]->Object(), _moveDuration).TiedTo(Object());
    PlayIfSet(IsHome(figure) ? _correctMoveAudio : _endMoveAudio);
    _figures[figure]->SetHighlightState(IsHome(figure), 0.3f);
}

}  // namespace MiniGames::mmg_improvealtar

REGISTER_COMPONENT(MiniGames::mmg_improvealtar::Corner);
REGISTER_COMPONENT(MiniGames::mmg_improvealtar::Figure);
REGISTER_COMPONENT(MiniGames::mmg_improvealtar::MmgImproveAltarStageController);
