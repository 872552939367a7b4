#include "minigames/quiet_rocket/quiet_rocket.h"

#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/needed.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

// ---- a fuse

bool MgPerformingritualLine::IsUpright() const {
    const Vec2 size = SizeOf(Object());
    return size.y > size.x;
}

std::pair<Vec2, Vec2> MgPerformingritualLine::Ends() const {
    const Vec2 toEnd = SizeOf(Object()) / 2 * (IsUpright() ? Vec2{0, 1} : Vec2{1, 0});
    return {Object().ToWorld().Point(-toEnd), Object().ToWorld().Point(toEnd)};
}

std::pair<Vec2, Vec2> MgPerformingritualLine::EndsFrom(Vec2 place) const {
    const auto [first, last] = Ends();
    return (first - place).Length() < (last - place).Length() ? std::pair(first, last) : std::pair(last, first);
}

Tween MgPerformingritualLine::BurnAlong(Vec2 from, float seconds) {
    const bool isFromFirst = EndsFrom(from).first == Ends().first;
    auto& picture = Object().Need<Fillable>();
    picture.SetFill(IsUpright() ? FillMethod::Vertical : FillMethod::Horizontal, isFromFirst ? 1 : 0);
    return FillTo(picture, 0, seconds);
}

void MgPerformingritualLine::Show(bool isThere, float seconds) {
    Tween::Fade(OwnPicture(Object()), isThere ? 1 : 0, seconds).TiedTo(Object());
    if (isThere) FillTo(Object().Need<Fillable>(), 1, seconds).TiedTo(Object());
}

// ---- what is left of the fuses

bool MgPerformingritualStage::Touches(int line, int crystal) const {
    return IndexOf(_lines[line]->Crystals(), _crystals[crystal].Get()) != -1;
}

int MgPerformingritualStage::LineBetween(const std::vector<bool>& isThere, int crystal, int other) const {
    if (crystal == other) return -1;
    for (const auto& line : _crystals[crystal]->Lines()) {
        const int index = IndexOf(_lines, line.Get());
        if (index != -1 && isThere[index] && Touches(index, other)) return index;
    }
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
        const int line = LineBetween(isThere, crystal, from);
        if (line != -1) BurnAt(isThere, crystal, _lines[line]->Type());
        from = crystal;
    }
    return isThere;
}

// ---- the state

void MgPerformingritualStage::Init() {
    for (const auto& line : Needed(_lines)) Needed(line->Crystals());
    for (int crystal = 0; crystal < static_cast<int>(Needed(_crystals).size()); ++crystal) {
        if (!_crystals[crystal]->Lines().empty()) continue;
        std::vector<Ref<MgPerformingritualLine>> lines;
        for (int line = 0; line < static_cast<int>(_lines.size()); ++line)
            if (Touches(line, crystal)) lines.push_back(_lines[line]);
        _crystals[crystal]->SetLines(std::move(lines));
    }
    _presses = TellNumbers(_crystals, &PointerEventsHandler::OnMouseClick, [this](int crystal) { Press(crystal); });
}

int MgPerformingritualStage::Current() const {
    return _state.Crystals.empty() ? IndexOf(_crystals, _startCrystal.Get()) : _state.Crystals.back();
}

bool MgPerformingritualStage::IsValid(const State& state) const {
    return std::ranges::all_of(
        state.Crystals, [this](int crystal) { return crystal >= 0 && crystal < static_cast<int>(_crystals.size()); });
}

void MgPerformingritualStage::UpdateState(const State& state) {
    if (state.Crystals.empty()) _stepsAfterFirstMove.Undo();
    Appear(ObjectWith(*_energy));
    ObjectWith(*_energy).SetPosition(_crystals[Current()]->Object().Position());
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
        FadeLight(_open[i], IndexOf(places, i) != -1 && !CheckWin(), seconds).TiedTo(Object());
}

Routine MgPerformingritualStage::GoTo(int crystal) {
    if (_state.Crystals.empty()) RunSteps(_stepsAfterFirstMove);
    std::vector<bool> isThere = LinesLeft();
    const Ref<MgPerformingritualLine> way = _lines[LineBetween(isThere, crystal, Current())];
    const Vec2 from = _crystals[Current()]->Object().Position();
    const auto [nearEnd, farEnd] = way->EndsFrom(from);
    const Ref<SceneObject> spark = ObjectWith(*_energy);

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

Routine MgPerformingritualStage::Skip(bool) {
    co_await NextFrame();
    SetWinState();
    CompleteIfWon();
}

void MgPerformingritualStage::SetWinState() {
    _state.Crystals = {IndexOf(_crystals, _endCrystal.Get())};
    RefreshTargets(0.2f);
    RaiseStateUpdateEvent();
}

void MgPerformingritualStagedManager::SkipMg() {
    _stages.SkipAll([this] { dynamic_cast<MgPerformingritualStage&>(_stages.Current()).SetWinState(); });
}

REGISTER_COMPONENT(MgPerformingritualCrystal);
REGISTER_COMPONENT(MgPerformingritualLine);
REGISTER_COMPONENT(MgPerformingritualStage);
REGISTER_COMPONENT(MgPerformingritualStagedManager);
