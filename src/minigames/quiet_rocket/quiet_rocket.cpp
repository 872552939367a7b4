#include "minigames/quiet_rocket/quiet_rocket.h"

#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

// ---- a fuse

std::pair<Vec2, Vec2> MgPerformingritualLine::EndsFrom(Vec2 place) const {
    const auto corners = Object().Need<UiRect>().Corners();
    const Vec2 left = Lerp(corners[0], corners[1], 0.5f), right = Lerp(corners[2], corners[3], 0.5f);
    return (left - place).Length() < (right - place).Length() ? std::pair(left, right) : std::pair(right, left);
}

Tween MgPerformingritualLine::BurnAlong(Vec2 from, float seconds) {
    const auto corners = Object().Need<UiRect>().Corners();
    const bool isFromLeft = (corners[0] - from).Length() < (corners[3] - from).Length();
    Image& picture = *Object().Get<Image>();
    picture.SetFill(FillMethod::Horizontal, isFromLeft ? 1 : 0);
    return Tween::Value(picture, &Image::FillAmount, &Image::SetFillAmount, 0, seconds);
}

void MgPerformingritualLine::Show(bool isThere, float seconds) {
    Image& picture = *Object().Get<Image>();
    Tween::Fade(Ref<Tintable>(picture), isThere ? 1 : 0, seconds).TiedTo(Object());
    if (isThere) Tween::Value(picture, &Image::FillAmount, &Image::SetFillAmount, 1, seconds).TiedTo(Object());
}

// ---- what is left of the fuses

bool MgPerformingritualStage::Touches(int line, int crystal) const {
    return IndexOf(_lines[line]->Crystals(), _crystals[crystal].Get()) != -1;
}

int MgPerformingritualStage::LineBetween(const std::vector<bool>& isThere, int crystal, int other) const {
    for (int line = 0; line < static_cast<int>(_lines.size()); ++line)
        if (isThere[line] && crystal != other && Touches(line, crystal) && Touches(line, other)) return line;
    return -1;
}

void MgPerformingritualStage::BurnAt(std::vector<bool>& isThere, int crystal, int type) const {
    for (int line = 0; line < static_cast<int>(_lines.size()); ++line)
        if (_lines[line]->Type() == type && Touches(line, crystal)) isThere[line] = false;
}

std::vector<bool> MgPerformingritualStage::LinesLeft() const {
    std::vector<bool> isThere(_lines.size(), true);
    int from = IndexOf(_crystals, _startCrystal.Get());
    for (const int crystal : _state.Crystals) {
        const int line = LineBetween(isThere, from, crystal);
        if (line != -1) BurnAt(isThere, crystal, _lines[line]->Type());
        from = crystal;
    }
    return isThere;
}

// ---- the state

void MgPerformingritualStage::Init() {
    _presses = TellNumbers(_crystals, &PointerEventsHandler::OnMouseClick, [this](int crystal) { Press(crystal); });
}

int MgPerformingritualStage::Current() const {
    return _state.Crystals.empty() ? IndexOf(_crystals, _startCrystal.Get()) : _state.Crystals.back();
}

bool MgPerformingritualStage::IsValid(const State& state) const {
    return std::ranges::all_of(
        state.Crystals, [this](int crystal) { return crystal >= 0 && crystal < static_cast<int>(_crystals.size()); });
}

void MgPerformingritualStage::UpdateState(const State&) {
    _energy->Object().SetPosition(_crystals[Current()]->Object().Position());
    ShowLines(_isReset ? 0.8f : 0);
    RefreshTargets(0);
}

void MgPerformingritualStage::BeginStage(Callback onComplete) {
    TargetStage::BeginStage([this, onComplete = std::move(onComplete)] {
        if (!_state.Crystals.empty()) Executor::Load(_stepsAfterFirstMove, nullptr);
        onComplete();
    });
}

void MgPerformingritualStage::ShowLines(float seconds) {
    const std::vector<bool> isThere = LinesLeft();
    for (std::size_t i = 0; i < _lines.size(); ++i) _lines[i]->Show(isThere[i], seconds);
}

// ---- play

std::vector<int> MgPerformingritualStage::FindTargets() const {
    std::vector<int> targets;
    const std::vector<bool> isThere = LinesLeft();
    for (int crystal = 0; crystal < static_cast<int>(_crystals.size()); ++crystal)
        if (LineBetween(isThere, crystal, Current()) != -1) targets.push_back(crystal);
    return targets;
}

void MgPerformingritualStage::ShowTargets(const std::vector<int>& places, float seconds) {
    for (int i = 0; i < static_cast<int>(_open.size()); ++i)
        Tween::Fade(_open[i], IndexOf(places, i) != -1 && !CheckWin() ? 1 : 0, seconds).TiedTo(Object());
}

Routine MgPerformingritualStage::GoTo(int crystal) {
    if (_state.Crystals.empty()) Executor::Execute(_stepsAfterFirstMove);
    std::vector<bool> isThere = LinesLeft();
    const Ref<MgPerformingritualLine> way = _lines[LineBetween(isThere, crystal, Current())];
    const Vec2 from = _crystals[Current()]->Object().Position();
    const auto [nearEnd, farEnd] = way->EndsFrom(from);
    const Ref<SceneObject> spark = _energy->Object();

    ShowTargets({}, 0.2f);
    PlayIfSet(_clickAndMoveSound);
    co_await Tween::Move(spark, nearEnd, 0.2f).TiedTo(Object());
    way->BurnAlong(from, 0.8f).TiedTo(Object());
    co_await Tween::Move(spark, farEnd, 0.8f).TiedTo(Object());
    BurnAt(isThere, crystal, way->Type());
    for (std::size_t i = 0; i < _lines.size(); ++i) _lines[i]->Show(isThere[i], 0.2f);
    co_await Tween::Move(spark, _crystals[crystal]->Object().Position(), 0.2f).TiedTo(Object());
    _state.Crystals.push_back(crystal);
}

// ---- reset and skip

void MgPerformingritualStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible) {
        StartRoutine(ShowAgain(std::move(onComplete)));
        return;
    }
    _isReset = true;
    PlayIfSet(_resetSound);
    Tween::Fade(_energy, 0, 0.8f).TiedTo(Object()).OnComplete(std::move(onComplete));
}

Routine MgPerformingritualStage::ShowAgain(Callback onComplete) {
    _isReset = false;
    co_await Tween::Fade(_energy, 1, 0.8f).TiedTo(Object());
    Executor::Execute(_resetSteps);
    onComplete();
}

void MgPerformingritualStage::OnDisabled() {
    TargetStage::OnDisabled();
    _isReset = false;
    Tween::Fade(_energy, 1, 0);
}

// The spark is simply there.
Routine MgPerformingritualStage::Skip(bool) {
    co_await NextFrame();
    _state.Crystals = {IndexOf(_crystals, _endCrystal.Get())};
    RaiseStateUpdateEvent();
    UpdateState(_state);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgPerformingritualLine);
REGISTER_COMPONENT(MgPerformingritualStage);
