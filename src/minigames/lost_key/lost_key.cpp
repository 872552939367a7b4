#include "minigames/lost_key/lost_key.h"

#include "core/localization.h"
#include "core/own_size.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>
#include <array>
#include <string_view>
#include <utility>

namespace reflection {

using MG::PaulTrips::Address;

// Scenes write it as an entry of a table, or as it is to be read.
class AddressType final : public ValueType {
    void Read(void* value, const Json& json, Reading& reading) const override {
        LocalizedString& text = static_cast<Address*>(value)->text;
        if (const std::string* plain = json.AsText())
            text = {{}, *plain};
        else
            TypeOf<LocalizedString>().Read(&text, json, reading);
    }
    Json Write(const void* value) const override {
        return TypeOf<LocalizedString>().Write(&static_cast<const Address*>(value)->text);
    }
    void Copy(void* to, const void* from, const Twins&) const override {
        *static_cast<Address*>(to) = *static_cast<const Address*>(from);
    }
};

inline const ValueType& Find(Tag<Address>) {
    static const AddressType s_type;
    return s_type;
}

}  // namespace reflection

namespace MG::PaulTrips {

namespace {

constexpr float TWEEN_DURATION = 0.3f;
constexpr std::array<std::string_view, 4> Directions = {"LEFT", "UP", "RIGHT", "DOWN"};

std::string Read(const Address& address) {
    const LocalizedString& text = address.text;
    return text.table.empty() ? text.entry : LocalizationController::GetLocalizedString(text);
}

bool Names(const std::string& text, const Address& address) { return text.find(Read(address)) != std::string::npos; }

int LineWith(const Lines& lines, const Address& address) {
    const auto line =
        std::find_if(lines.begin(), lines.end(), [&](const auto& one) { return Names(one->GetText(), address); });
    if (line != lines.end()) return static_cast<int>(line - lines.begin());
    Report::Error("No line in the notebook says \"" + Read(address) + "\"");
    return -1;
}

}  // namespace

// ---- a place and a line

void MgPaulTripsDot::Init(int id, float tweenDuration) {
    _id = id;
    _tweenDuration = tweenDuration;
    _canvasGroup = CanvasGroup::Of(Object());
}

Tween MgPaulTripsDot::SetDotState(bool isInteractable, bool isAnimated) {
    _canvasGroup->SetBlocksRaycasts(isInteractable);
    const float alpha = isInteractable ? 0 : 1;
    return Tween::Fade(_disabledDotImage, alpha, isAnimated ? _tweenDuration : 0).TiedTo(Object());
}

void MgPaulTripsNotetext::Init(int id, float tweenDuration) {
    _id = id;
    _tweenDuration = tweenDuration;
    _text = Object().Get<Text>();
    _canvasGroup = CanvasGroup::Of(Object());
}

const std::string& MgPaulTripsNotetext::GetText() const { return _text->GetText(); }

// A hidden line keeps what it said.
Tween MgPaulTripsNotetext::SetText(const std::string& text, bool isTextVisible, bool isInteractable, bool isAnimated) {
    SetTextInteractable(isInteractable);
    if (isTextVisible) _text->SetText(text);
    const float alpha = isTextVisible ? 1 : 0;
    return Tween::Fade(_canvasGroup, alpha, isAnimated ? _tweenDuration : 0).TiedTo(Object());
}

Tween MgPaulTripsNotetext::StrikeText(bool toStrike, bool isInteractable, bool isAnimated) {
    SetTextInteractable(isInteractable);
    return Draw(_strikeLine, toStrike, isAnimated);
}

Tween MgPaulTripsNotetext::CircleText(bool toCircle, bool isAnimated) {
    return Draw(_selectCircle, toCircle, isAnimated);
}

Tween MgPaulTripsNotetext::Draw(const Ref<Fillable>& stroke, bool isDrawn, bool isAnimated) const {
    if (!stroke) return {};
    const float amount = isDrawn ? 1 : 0;
    if (isDrawn) ObjectWith(*stroke).SetActive(true);
    if (isAnimated) return FillTo(stroke, amount, _tweenDuration).TiedTo(Object());
    stroke->SetFillAmount(amount);
    return {};
}

void MgPaulTripsNotetext::OnPointerEnter(const PointerEvent&) {
    Tween::Scale(Object(), OwnSize(Object()) * 1.1f, _tweenDuration);
}
void MgPaulTripsNotetext::OnPointerExit(const PointerEvent&) {
    Tween::Scale(Object(), OwnSize(Object()), _tweenDuration);
}

// ---- every place is visited, and noted

void MgPaulTripsStage1::Init() {
    _defaultMapCoordinates = _map->LocalPosition();
    for (int i = 0; i < static_cast<int>(_dots.size()); ++i) {
        _dots[i]->Init(i, TWEEN_DURATION);
        _dots[i]->OnDotClick.Add(this, &MgPaulTripsStage1::OnDotClick);
    }
    for (int i = 0; i < static_cast<int>(_noteTexts.size()); ++i) _noteTexts[i]->Init(i, TWEEN_DURATION);
    const auto arrows = Arrows();
    for (std::size_t i = 0; i < arrows.size(); ++i)
        if (arrows[i])  // a small map needs none
            _presses.push_back(arrows[i]->OnClick.Listen([this, i] { OnArrowClick(std::string(Directions[i])); }));
}

Stage1State MgPaulTripsStage1::GetDefaultState() {
    return {.Dots = std::vector<int>(_dots.size()), .Buttons = {false, false, true, true}};
}

bool MgPaulTripsStage1::IsValid(const State& state) const {
    const auto visited = std::count(state.Dots.begin(), state.Dots.end(), 1);
    return IsArrangement(state.DotsClickedOrder, static_cast<int>(_dots.size())) &&
           visited == static_cast<int>(state.DotsClickedOrder.size());
}

void MgPaulTripsStage1::UpdateState(const State& state) {
    const bool isRight = state.Buttons[0], isDown = state.Buttons[1];
    Appear(_map);
    _map->SetLocalPosition(_defaultMapCoordinates +
                           Vec2(isRight ? -_mapXAxisMoveDelta : 0, isDown ? _mapYAxisMoveDelta : 0));
    ShowArrows();
    for (std::size_t i = 0; i < _dots.size(); ++i) _dots[i]->SetDotState(state.Dots[i] != 1, false);
    for (std::size_t i = 0; i < _noteTexts.size(); ++i) {
        const bool isWritten = i < state.DotsClickedOrder.size();
        _noteTexts[i]->SetText(isWritten ? Note(i, state.DotsClickedOrder[i]) : "", isWritten, false, false);
        _noteTexts[i]->StrikeText(false, false, false);
        _noteTexts[i]->CircleText(false, false);
    }
}

std::array<Ref<Button>, 4> MgPaulTripsStage1::Arrows() const { return {_leftArrow, _upArrow, _rightArrow, _downArrow}; }

void MgPaulTripsStage1::ShowArrows() {
    const auto arrows = Arrows();
    for (std::size_t i = 0; i < arrows.size(); ++i)
        if (arrows[i]) arrows[i]->SetInteractable(_state.Buttons[i]);
}

std::string MgPaulTripsStage1::Note(std::size_t line, int dot) const {
    return std::to_string(line + 1) + ") " + Read(_addresses[dot]);
}

bool MgPaulTripsStage1::CheckWin() { return std::find(_state.Dots.begin(), _state.Dots.end(), 0) == _state.Dots.end(); }

void MgPaulTripsStage1::OnArrowClick(const std::string& direction) {
    const auto arrow = std::find(Directions.begin(), Directions.end() - 1, direction) - Directions.begin();
    if (!_state.Buttons[arrow]) return;  // the scene may have bound it, too
    const bool isAcross = direction == "LEFT" || direction == "RIGHT";
    const bool isBack = direction == "LEFT" || direction == "UP";
    const Vec2 place = _map->LocalPosition();
    const float x = place.x + (isBack ? _mapXAxisMoveDelta : -_mapXAxisMoveDelta);
    const float y = place.y + (isBack ? -_mapYAxisMoveDelta : _mapYAxisMoveDelta);
    _state.Buttons[isAcross ? 0 : 1] = !isBack;
    _state.Buttons[isAcross ? 2 : 3] = isBack;
    ShowArrows();
    PlayIfSet(_onArrowClickSound);
    Play(MoveMap(isAcross ? Tween::MoveLocalX(_map, x, _mapMoveSpeed) : Tween::MoveLocalY(_map, y, _mapMoveSpeed)));
}

Routine MgPaulTripsStage1::MoveMap(Tween move) {
    co_await move.TiedTo(Object());
    RaiseStateUpdateEvent();
}

void MgPaulTripsStage1::OnDotClick(int index) {
    if (!IsActiveStage()) return;
    PlayIfSet(_onDotClickSound);
    Play(Visit(index));
}

Routine MgPaulTripsStage1::Visit(int index) {
    const std::size_t line = _state.DotsClickedOrder.size();
    _noteTexts[line]->SetText(Note(line, index), true, false, true);
    co_await _dots[index]->SetDotState(false, true);
    _state.Dots[index] = 1;
    _state.DotsClickedOrder.push_back(index);
    RaiseStateUpdateEvent();
}

Routine MgPaulTripsStage1::Skip(bool /*isChained*/) {
    std::size_t line = _state.DotsClickedOrder.size();
    for (int i = 0; i < static_cast<int>(_dots.size()); ++i) {
        if (_state.Dots[i] == 1) continue;
        _state.Dots[i] = 1;
        _state.DotsClickedOrder.push_back(i);
    }
    RaiseStateUpdateEvent();
    for (; line < _state.DotsClickedOrder.size(); ++line) {
        const int dot = _state.DotsClickedOrder[line];
        _noteTexts[line]->SetText(Note(line, dot), true, false, true);
        _dots[dot]->SetDotState(false, true);
    }
    co_await Seconds(TWEEN_DURATION);
    CompleteIfWon();
}

// ---- what can't be is struck out

void MgPaulTripsStage2::Init() {
    for (const auto& line : _noteTexts) line->OnNoteTextClick.Add(this, &MgPaulTripsStage2::OnNoteTextClick);
}

void MgPaulTripsStage2::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _noteTexts.size(); ++i) {
        const bool isStruck = state.NoteTextsState[i] == 1;
        _noteTexts[i]->StrikeText(isStruck, !isStruck, false);
    }
}

bool MgPaulTripsStage2::CheckWin() {
    const auto struck = std::count(_state.NoteTextsState.begin(), _state.NoteTextsState.end(), 1);
    return struck == static_cast<int>(_addressesToStrike.size());
}

void MgPaulTripsStage2::OnNoteTextClick(int index) {
    const std::string& text = _noteTexts[index]->GetText();
    if (IsActiveStage() && std::any_of(_addressesToStrike.begin(), _addressesToStrike.end(),
                                       [&](const auto& address) { return Names(text, address); }))
        Play(Strike(index));
}

Routine MgPaulTripsStage2::Strike(int index) {
    PlayIfSet(_textStrikeSound);
    co_await _noteTexts[index]->StrikeText(true, false, true);
    _state.NoteTextsState[index] = 1;
    RaiseStateUpdateEvent();
}

Routine MgPaulTripsStage2::Skip(bool /*isChained*/) {
    std::vector<int> struck;
    for (const Address& address : _addressesToStrike)
        if (const int line = LineWith(_noteTexts, address); line != -1 && _state.NoteTextsState[line] == 0) {
            _state.NoteTextsState[line] = 1;
            struck.push_back(line);
        }
    RaiseStateUpdateEvent();
    for (const int line : struck) _noteTexts[line]->StrikeText(true, false, true);
    co_await Seconds(TWEEN_DURATION);
    CompleteIfWon();
}

// ---- the right one is found among those that are left

void MgPaulTripsStage3::Init() {
    for (const auto& dot : _dots) dot->OnDotClick.Add(this, &MgPaulTripsStage3::OnDotClick);
}

void MgPaulTripsStage3::UpdateState(const State& state) {
    for (const int line : std::exchange(_askedInVain, {})) _noteTexts[line]->StrikeText(false, false, false);
    if (const int line = state.IsWon ? LineWith(_noteTexts, _addressToFind) : -1; line != -1)
        _noteTexts[line]->CircleText(true, false);
    for (std::size_t i = 0; i < _dots.size(); ++i)
        if (FindLeft(i) != -1) _dots[i]->SetDotState(true, false);
}

int MgPaulTripsStage3::FindLeft(std::size_t dot) const {
    const auto& left = _addressesLeftAfterPreviousStages;
    const auto found =
        std::find_if(left.begin(), left.end(), [&](const auto& one) { return Names(Read(one), _addresses[dot]); });
    return found == left.end() ? -1 : static_cast<int>(found - left.begin());
}

void MgPaulTripsStage3::BeginStage(Callback onComplete) {
    for (const auto& line : _noteTexts) line->SetTextInteractable(false);
    StageShell::BeginStage(std::move(onComplete));
}

void MgPaulTripsStage3::OnDotClick(int index) {
    if (!IsActiveStage()) return;
    PlayIfSet(_onDotClickSound);
    ShowNote(_localizationKeysFromNotesTable[FindLeft(index)]);
    if (_state.IsWon) return;
    if (Names(Read(_addresses[index]), _addressToFind)) return Play(Find());
    const int line = LineWith(_noteTexts, _addresses[index]);
    if (line == -1) return;
    _askedInVain.push_back(line);
    _noteTexts[line]->StrikeText(true, false, true);
}

// The next press hides it, wherever that goes.
void MgPaulTripsStage3::ShowNote(const std::string& key) {
    _isPopupShown = false;
    InterfaceController::ShowPopup(LocalizationController::GetLocalizedString("Notes", key), false,
                                   [self = Ref<MgPaulTripsStage3>(this)] {
                                       if (self) self->_isPopupShown = true;
                                   });
}

void MgPaulTripsStage3::OnUpdate() {
    if (Input::Get().WasPressed()) HideNote();
}

void MgPaulTripsStage3::HideNote() {
    if (_isPopupShown) InterfaceController::HidePopup();
    _isPopupShown = false;
}

void MgPaulTripsStage3::OnDisabled() {
    HideNote();
    StageShell::OnDisabled();
}

Routine MgPaulTripsStage3::Find() {
    _state.IsWon = true;
    if (const int line = LineWith(_noteTexts, _addressToFind); line != -1)
        co_await _noteTexts[line]->CircleText(true, true);
    RaiseStateUpdateEvent();
}

Routine MgPaulTripsStage3::Skip(bool /*isChained*/) {
    co_await Find();
    CompleteIfWon();
}

}  // namespace MG::PaulTrips

REGISTER_COMPONENT(MG::PaulTrips::MgPaulTripsDot);
REGISTER_COMPONENT(MG::PaulTrips::MgPaulTripsNotetext);
REGISTER_COMPONENT(MG::PaulTrips::MgPaulTripsStage1);
REGISTER_COMPONENT(MG::PaulTrips::MgPaulTripsStage2);
REGISTER_COMPONENT(MG::PaulTrips::MgPaulTripsStage3);
