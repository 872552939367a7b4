#include "minigames/rope_signs/rope_signs.h"

#include "engine/animation/animator.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/random.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "engine/ui/mask.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/edge.h"
#include "kits/pictures.h"

namespace MG::Defense {

void MgDefenseLineController::OnEnabled() {
    _point0 = point0;
    _point1 = point1;
    _point2 = point2;
    _lineRenderer = lineRenderer;
    _maxDistance = maxDistance;
    Wire::OnEnabled();
}

// ---- the state

void MgDefense::Init() {
    Base::Init();
    if (const auto* mask = _progressBar ? _progressBar->Get<RectMask>() : nullptr) _hiddenBar = mask->Padding().z;
    const Box field = FieldBetween(*_topLeftCorner, *_bottomRightCorner);
    const Vec2 size(field.Size().x / static_cast<float>(_columnsCounter),
                    field.Size().y / static_cast<float>(_rowsCounter));
    for (int i = 0; i < _rowsCounter * _columnsCounter; ++i) {
        SceneObject& cell = _cell ? Instantiate(*_cell, Appear(_topLeftCorner).Get())
                                  : World::Get().Create("cell", _topLeftCorner.Get());
        const auto column = static_cast<float>(i % _columnsCounter), row = static_cast<float>(i / _columnsCounter);
        const Vec2 place(field.min.x + size.x * (column + 0.5f), field.max.y - size.y * (row + 0.5f));
        cell.SetPosition(SheetOf(*_topLeftCorner).Point(place));
        cell.SetActive(true);
        _cells.emplace_back(cell);
    }
    PutAway(_cell);
}

// Wherever they happen to swim, unless that is a sign already.
MgDefenseStateController MgDefense::GetDefaultState() {
    MgDefenseStateController state;
    do {
        state.State = InOrder(_rowsCounter * _columnsCounter);
        Random::Get().Shuffle(state.State);
        state.State.resize(_dots.size());
    } while (Success(state) == 1);
    return state;
}

bool MgDefense::IsValid(const MgDefenseStateController& state) const {
    return IsArrangement(state.State, _rowsCounter * _columnsCounter) && state.Stage >= 0 &&
           state.Stage <= SignsCount();
}

bool MgDefense::CheckWin() { return _state.Stage == SignsCount(); }

float MgDefense::Success(const MgDefenseStateController& state) const {
    if (state.Stage == SignsCount()) return 1;
    std::vector<Spot> people;
    for (const int cell : state.State) people.push_back({cell % _columnsCounter, cell / _columnsCounter});
    return static_cast<float>(_winPositions.RightRelations(state.Stage, people)) /
           static_cast<float>(_winPositions.RelationsCount(state.Stage));
}

// ---- what is seen

void MgDefense::UpdateState(const MgDefenseStateController& state) {
    Base::UpdateState(state);
    _madeSign = -1;
    for (const auto& line : _lines) Appear(line);
    for (int i = static_cast<int>(std::ssize(_stagesWinActions)) - 1; i >= state.Stage; --i)
        _stagesWinActions[i].Steps.Undo();
    for (int i = 0; i < state.Stage && i < std::ssize(_stagesWinActions); ++i) _stagesWinActions[i].Steps.Show();
    ShowSigns(state.Stage, 0);
    ShowBar(Success(state), 0);
}

void MgDefense::ShowSigns(int stage, float seconds) const {
    for (int i = 0; i < std::ssize(_symbols); ++i) FadeLight(_symbols[i], i <= stage, seconds).TiedTo(Object());
    for (int i = 0; i < std::ssize(_symbolsLights); ++i)
        FadeLight(_symbolsLights[i], i == stage, seconds).TiedTo(Object());
}

void MgDefense::ShowBar(float success, float seconds) const {
    if (!Appear(_progressBar)) return;
    if (auto* bar = _progressBar->Get<Fillable>()) FillTo(*bar, success, seconds).TiedTo(Object());
    if (auto* mask = _progressBar->Get<RectMask>())
        Tween::Range(*mask, mask->Padding().z, _hiddenBar * (1 - success), seconds, [mask](float hidden) {
            mask->SetPadding({0, 0, hidden, 0});
        }).TiedTo(Object());
    if (!_reader) return;
    const float way = SizeOf(*_progressBar).x;
    const float middle = PlaceOn(*_progressBar, *_reader).position.x;
    Tween::MoveLocalX(_reader, middle + (success - 0.5f) * way, seconds).TiedTo(Object());
}

// ---- play

void MgDefense::OnTaken(MgDefenseDotController& dot) {
    DragDropHelpMethods::GoWithMouse();
    PlayIfSet(_startDragDotAudio);
    StartRoutine(DropBeyond(Field(), dot));
}

Box MgDefense::Field() const {
    return SheetOf(*_topLeftCorner).BoundsOf(FieldBetween(*_topLeftCorner, *_bottomRightCorner));
}

int MgDefense::FindSlot(int piece) { return Nearest(piece, Field().Size().Length()); }

void MgDefense::HasMoved() {
    if (Success(_state) == 1)
        _madeSign = _state.Stage++;
    else if (_attackCountdown-- == 0)
        WeGetAttacked();
}

Routine MgDefense::Settle(MgDefenseDotController& dot, int slot) {
    const int sign = std::exchange(_madeSign, -1);
    ShowBar(sign == -1 ? Success(_state) : 1, 0.33f);
    co_await Fly(dot, slot, 0.15f);
    if (sign != -1) co_await AnswerSign(sign);
}

Routine MgDefense::AnswerSign(int sign) {
    constexpr float FadeTime = 0.33f;
    if (sign < std::ssize(_symbolsLights)) Tween::Fade(_symbolsLights[sign], 0, FadeTime).TiedTo(Object());
    if (_reader) Tween::PunchScale(_reader, Vec3(0.3f, 0.3f, 0), 0.8f).TiedTo(Object());
    if (sign < std::ssize(_stagesWinActions)) co_await RunSteps(_stagesWinActions[sign].Steps);
    ShowSigns(sign + 1, FadeTime);
    if (sign + 1 == _state.Stage) ShowBar(Success(_state), FadeTime);
}

// ---- an attack changes nothing

void MgDefense::WeGetAttacked() {
    _attackCountdown = 10;
    PlayIfSet(_attackAudio);
    for (const auto& dot : _dots) Tween::PunchAngle(dot->Object(), 14, 0.8f).TiedTo(Object());
    if (_mainStaticAnim) StartRoutine(PlayAttack());
    if (auto* animator = Object().Get<Animator>(); animator && !_attackTrigger.empty()) {
        animator->ResetTrigger(_attackTrigger);
        animator->SetTrigger(_attackTrigger);
    }
}

Routine MgDefense::PlayAttack() {
    const auto former = Appear(_mainStaticAnim)->Current();
    const std::string usual = former && former->Name() != _attackAnimName ? former->Name() : "";
    const auto attack = _mainStaticAnim->Play(_attackAnimName, false);
    if (!attack || usual.empty()) co_return;
    co_await Seconds(attack->End());
    _mainStaticAnim->Play(usual, true);
}

// ---- reset and skip: all swim to their new places

Routine MgDefense::Travel(List<int> cells) {
    RoutineHandle last;
    for (int i = 0; i < static_cast<int>(_dots.size()); ++i) last = StartRoutine(Fly(*_dots[i], cells[i], 1));
    co_await last;
}

// One sign after another.
Routine MgDefense::Skip(bool /*isChained*/) {
    const int present = _state.Stage;
    _state = {{}, _winPositions.SkipCellIndexes.back(), SignsCount()};
    RaiseStateUpdateEvent();
    ShowBar(1, 1);
    for (int i = present; i < SignsCount(); ++i) {
        co_await Travel(_winPositions.SkipCellIndexes[i]);
        co_await AnswerSign(i);
    }
    co_await Seconds(1);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgDefenseLineController);
REGISTER_COMPONENT(MgDefenseDotController);
REGISTER_COMPONENT(MgDefense);

}  // namespace MG::Defense
