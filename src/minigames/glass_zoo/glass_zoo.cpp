#include "minigames/glass_zoo/glass_zoo.h"

#include "engine/base/clock.h"
#include "engine/drawing/particle_system.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/in_front.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MiniGames::mmg_improvealtar {

void Figure::SetHighlightState(bool isHome) {
    ShowIfSet(_outline, nullptr, isHome);
    if (_particle) _particle->Object().SetActive(isHome);
}

// ---- the state

void MmgImproveAltarStageController::Init() {
    Gather(_figures->_figures, _figures->_corners);
    BringInFront(_figures->_figures, _figures->_corners);
    for (const auto& figure : _figures->_figures)
        figure->SetHighlightState(false);  // also while another altar is played
}

State MmgImproveAltarStageController::GetDefaultState() {
    State state;
    for (const auto& corner : _figures->_corners) {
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
        return info.CurrentFigureType == FigureAt(figure).GetFigureType();
    });
    return corner == state.CornerInfos.end() ? -1 : static_cast<int>(corner - state.CornerInfos.begin());
}

// Each figure stands somewhere, and nothing else does.
bool MmgImproveAltarStageController::IsValid(const State& state) const {
    std::size_t taken = 0;
    for (std::size_t i = 0; i < state.CornerInfos.size(); ++i) {
        taken += state.CornerInfos[i].CurrentFigureType != FigureType::None;
        if (state.CornerInfos[i].CorrectFigureType != CornerAt(static_cast<int>(i)).Info().CorrectFigureType)
            return false;
    }
    const std::size_t figures = _figures->_figures.size();
    for (std::size_t i = 0; i < figures; ++i)
        if (CornerOf(state, static_cast<int>(i)) == -1) return false;
    return taken == figures;
}

void MmgImproveAltarStageController::ShowState(const State& state) {
    if (_crystal) _crystal->SetAlpha(CheckWin() ? 0 : 1);
    for (int i = 0; i < static_cast<int>(_figures->_figures.size()); ++i) {
        SceneObject& figure = _figures->_figures[i]->Object();
        figure.SetActive(true);
        PutOn(figure, PlaceLeaningOn(CornerAt(CornerOf(state, i)).Object(), figure));
        _figures->_figures[i]->SetHighlightState(IsHome(i));
    }
}

bool MmgImproveAltarStageController::IsHome(int figure) const {
    return _state.CornerInfos[CornerOf(_state, figure)].CorrectFigureType == FigureAt(figure).GetFigureType();
}

bool MmgImproveAltarStageController::CheckWin() {
    return std::all_of(_state.CornerInfos.begin(), _state.CornerInfos.end(),
                       [](const CornerInfo& corner) { return corner.CurrentFigureType == corner.CorrectFigureType; });
}

// Resets and skips let them glide there.
Routine MmgImproveAltarStageController::Travel(State state) {
    Tween last;
    for (int i = 0; i < static_cast<int>(_figures->_figures.size()); ++i) {
        SceneObject& figure = _figures->_figures[i]->Object();
        if (const int corner = CornerOf(state, i); corner != CornerOf(_state, i))
            last = ::Slide(figure, PlaceLeaningOn(CornerAt(corner).Object(), figure), _figures->_moveDuration);
    }
    co_await last;
}

// ---- play

std::vector<int> MmgImproveAltarStageController::TargetsOf(int figure) const {
    std::vector<int> corners;
    for (const auto& corner : CornerAt(CornerOf(_state, figure)).GetEndCorners())
        corners.push_back(IndexOf(_figures->_corners, corner.Get()));
    return corners;
}

// The first pull tells the way, any other moves the figure on. Whoever lets go of it too early sees it glide back.
void MmgImproveAltarStageController::Carry(int figure, Vec2 /*pointer*/) {
    SceneObject& object = _figures->_figures[figure]->Object();
    const Vec2 home = CornerAt(CornerOf(_state, figure)).Object().Position();
    if ((Vec2(object.Position()) - home).Length() < 1) {
        _currentEndCorner = CornerTowards(figure, FigureAt(figure).Pull());
        if (_currentEndCorner == -1) return;
        PlayIfSet(_figures->_beginMoveAudio);
    }
    const Vec2 end = CornerAt(_currentEndCorner).Object().Position();
    const float left = (end - Vec2(object.Position())).Length(), all = (end - home).Length();
    const float way = std::min(left, all * _figures->_speed * Clock::Get().Delta());
    object.SetPosition(end - (end - home) * ((left - way) / all));
    if (left - way < _figures->_maxDistance * Object().Scale().y) SendCarried(_currentEndCorner);
}

// A quick hand may be there before the figure.
int MmgImproveAltarStageController::PlaceToDropAt(Vec2 pointer) const {
    if (_currentEndCorner == -1) return -1;
    const float left = (pointer - CornerAt(_currentEndCorner).Object().Position()).Length();
    return left < _figures->_maxDistance * Object().Scale().y ? _currentEndCorner : -1;
}

int MmgImproveAltarStageController::CornerTowards(int figure, Vec2 pull) const {
    constexpr float Least = 10, Cosine = 0.8f;
    const Vec2 home = CornerAt(CornerOf(_state, figure)).Object().Position();
    if (pull.Length() < Least) return -1;
    int best = -1;
    float alike = Cosine;
    for (const int corner : TargetsOf(figure)) {
        const Vec2 way = Vec2(CornerAt(corner).Object().Position()) - home;
        const float cosine = (way.x * pull.x + way.y * pull.y) / way.Length() / pull.Length();
        if (cosine <= alike) continue;
        best = corner;
        alike = cosine;
    }
    return best;
}

Routine MmgImproveAltarStageController::GoTo(int figure, int corner) {
    Figure& piece = *_figures->_figures[figure];
    SceneObject& object = piece.Object();
    const int from = CornerOf(_state, figure);
    const SceneObject &home = CornerAt(from).Object(), &end = CornerAt(corner).Object();
    const float time = _figures->_moveDuration;
    if ((Vec2(object.Position()) - home.Position()).Length() < 1) PlayIfSet(_figures->_beginMoveAudio);
    Tween slide = ::Slide(object, PlaceLeaningOn(end, object), time).TiedTo(Object());
    if (_state.CornerInfos[corner].CurrentFigureType != FigureType::None) {
        const float near = _figures->_minDistance * Object().Scale().x;
        co_await Until([&] { return !slide.IsActive() || Vec2(object.Position() - end.Position()).Length() < near; });
        slide.Kill();
        PlayIfSet(_figures->_clinkAudio);
        co_await ::Slide(object, PlaceLeaningOn(home, object), time).TiedTo(Object());
        co_return;
    }
    std::swap(_state.CornerInfos[from].CurrentFigureType, _state.CornerInfos[corner].CurrentFigureType);
    co_await slide;
    piece.SetHighlightState(IsHome(figure));
    if (IsHome(figure)) PlayIfSet(_correctMoveAudio ? _correctMoveAudio : _figures->_correctMoveAudio);
    PlayIfSet(_figures->_endMoveAudio);
    Frighten(figure);
}

bool MmgImproveAltarStageController::IsNextDoor(int figure, FigureType other) const {
    return std::ranges::any_of(TargetsOf(figure),
                               [&](int corner) { return _state.CornerInfos[corner].CurrentFigureType == other; });
}

void MmgImproveAltarStageController::Frighten(int moved) {
    for (int i = 0; i < static_cast<int>(_figures->_figures.size()); ++i) {
        const FigureType feared = FigureAt(i).Fears();
        const bool isNews = i == moved || FigureAt(moved).GetFigureType() == feared;
        if (feared != FigureType::None && isNews && !IsHome(i) && IsNextDoor(i, feared))
            RunSteps(FigureAt(i).OnFright());
    }
}

Routine MmgImproveAltarStageController::Farewell() {
    if (_crystal) Tween::Fade(_crystal, 0, 1);
    co_return;
}

}  // namespace MiniGames::mmg_improvealtar

REGISTER_COMPONENT(MiniGames::mmg_improvealtar::Corner);
REGISTER_COMPONENT(MiniGames::mmg_improvealtar::Figure);
REGISTER_COMPONENT(MiniGames::mmg_improvealtar::FiguresController);
REGISTER_COMPONENT(MiniGames::mmg_improvealtar::MmgImproveAltarStageController);
