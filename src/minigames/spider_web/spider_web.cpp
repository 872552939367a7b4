#include "minigames/spider_web/spider_web.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/open_place.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/strand.h"

#include <cmath>

// ---- the threads

void MmgMushroomsLine::Span(Vec2 from, Vec2 to) {
    for (const auto& picture : {_complete, _unComplete})
        if (picture) ObjectWith(*picture).Need<Strand>().Stretch(from, to);
}

void MmgMushroomsLine::SetLine(bool isComplete, float duration) {
    Object().SetActive(true);
    FadeLight(_complete, isComplete, duration);
    FadeLight(_unComplete, !isComplete, duration);
}

// ---- the web

template <class T>
void DotPathStage<T>::Init() {
    _presses = TellNumbers(_dots, &PointerEventsHandler::OnMouseClick, [this](int dot) { this->Press(dot); });
    for (const DotRelation& relation : _relations) {
        _lines.push_back(relation.Line);
        if (relation.Line || !_line) continue;
        MmgMushroomsLine& line = Instantiate(*_line, _line->Object().Parent());
        line.Object().SetActive(true);
        line.Span(relation.Dots[0]->Object().Position(), relation.Dots[1]->Object().Position());
        line.SetLine(true, 0);
        _lines.back() = line;
    }
    PutAway(_line);
    _characterAngle = _character->LocalAngle();
}

template <class T>
bool DotPathStage<T>::IsValid(const T& state) const {
    return state.CurrentDot >= 0 && state.CurrentDot < static_cast<int>(_dots.size());
}

template <class T>
void DotPathStage<T>::UpdateState(const T& state) {
    Appear(_character)->SetPosition(_dots[state.CurrentDot]->Object().Position());
    _character->SetLocalAngle(_characterAngle);
    ShowMarks(0);
    this->RefreshTargets(0);
}

template <class T>
int DotPathStage<T>::OtherEnd(int relation) const {
    const auto& ends = _relations[relation].Dots;
    const int end = IndexOf(ends, _dots[this->_state.CurrentDot].Get());
    return end == -1 ? -1 : IndexOf(_dots, ends[1 - end].Get());
}

template <class T>
std::vector<int> DotPathStage<T>::FindTargets() const {
    std::vector<int> dots;
    for (int i = 0; i < static_cast<int>(_relations.size()); ++i)
        if (const int other = OtherEnd(i); other != -1 && IsAllowed(i)) dots.push_back(other);
    return dots;
}

template <class T>
void DotPathStage<T>::ShowTargets(const std::vector<int>& dots, float seconds) {
    for (int i = 0; i < static_cast<int>(_dots.size()); ++i)
        OpenPlace::SetOpen(*_dots[i], IndexOf(dots, i) != -1, seconds);
}

template <class T>
Routine DotPathStage<T>::GoTo(int dot) {
    PlayIfSet(_onClickSound);
    int relation = 0;
    while (OtherEnd(relation) != dot || !IsAllowed(relation)) ++relation;
    BeginWalk(relation);

    const Vec2 way = _dots[dot]->Object().Position() - _character->Position();
    if (_facesItsWay) Tween::Turn(*_character, std::atan2(way.y, way.x) * 180 / Pi - 90, 0.15f).TiedTo(this->Object());
    const float speed = _speed * this->Object().Scale().y;
    co_await Tween::Move(*_character, _dots[dot]->Object().Position(), way.Length() / speed).TiedTo(this->Object());
    EndWalk(relation);
    this->_state.CurrentDot = dot;
    ShowMarks(0.2f);
}

// She looks about, and there is no way on.
template <class T>
void DotPathStage<T>::Lose() {
    Tween::PunchAngle(*_character, 40, 0.6f).TiedTo(this->Object()).OnComplete([this] { this->OnStageFailed(); });
}

// ---- each thread once

bool MmgMushroomsStage::CheckWin() {
    return IndexOf({_state.CompleteRelations.begin(), _state.CompleteRelations.end()}, 0) == -1;
}

void MmgMushroomsStage::ShowMarks(float seconds) {
    for (std::size_t i = 0; i < _lines.size(); ++i) ShowLine(static_cast<int>(i), _state.CompleteRelations[i], seconds);
}

Routine MmgMushroomsStage::Skip(bool /*isChained*/) {
    _state.CompleteRelations.assign(_relations.size(), true);
    RaiseStateUpdateEvent();
    ShowMarks(0.3f);
    RefreshTargets(0.3f);
    co_await Seconds(0.3f);
    CompleteIfWon();
}

// ---- each knot once

bool MgKnotsStage::CheckWin() { return std::ranges::count(_state.CompleteDots, false) <= 1; }

bool MgKnotsStage::IsAllowed(int relation) const { return !_state.CompleteDots[OtherEnd(relation)]; }

void MgKnotsStage::EndWalk(int /*relation*/) { _state.CompleteDots[_state.CurrentDot] = true; }

void MgKnotsStage::ShowMarks(float seconds) {
    for (std::size_t i = 0; i < _dotsAdd.size(); ++i) FadeLight(_dotsAdd[i], _state.CompleteDots[i], seconds);
}

Routine MgKnotsStage::Skip(bool /*isChained*/) {
    _state.CompleteDots.assign(_dots.size(), true);
    RaiseStateUpdateEvent();
    ShowMarks(1.3f);
    RefreshTargets(0.3f);
    co_await Seconds(0.3f);
    CompleteIfWon();
}

REGISTER_COMPONENT(MmgMushroomsLine);
REGISTER_COMPONENT(MmgMushroomsStage);
REGISTER_COMPONENT(MgKnotsStage);
