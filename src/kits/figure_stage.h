#pragma once

#include "engine/base/list.h"
#include "engine/drawing/draw_order.h"
#include "engine/input/input.h"
#include "kits/kept_focus.h"
#include "kits/open_place.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/target_stage.h"

#include <optional>
#include <utility>

// One of several figures is chosen, then one of the places open to it. It can be carried there, too: to the open
// place nearest to where it is let go. Places may also be the arrows that stand round it.
template <class T, class Base = StageShell<T>>
class FigureStage : public TargetStage<T, Base> {
    using Targeting = TargetStage<T, Base>;
    BOOST_DESCRIBE_CLASS(FigureStage, (Targeting), (), (), ())

public:
    void UpdateState(const T& state) final {
        _carried = -1;
        _onTop.reset();
        ShowState(state);
        Pick(this->CheckWin() ? -1 : PickedAtFirst(), 0);
    }
    void PutBack() override {
        if (_carried != -1) this->UpdateState(this->_state);
    }
    // What shows the choice goes before the pieces fade or travel.
    void SetVisibleForReset(bool isVisible, typename Base::Callback onComplete) override {
        if (!isVisible) LetGo();
        Targeting::SetVisibleForReset(isVisible, std::move(onComplete));
    }
    Routine Skip(bool isChained) override {
        LetGo();
        return Targeting::Skip(isChained);
    }
    bool IsLost() override {  // nobody can go anywhere
        for (int i = 0; i < static_cast<int>(_figures.size()); ++i)
            if (MayPick(i) && !TargetsOf(i).empty()) return false;
        return !this->CheckWin();
    }

protected:
    template <class Figure, class Place>
    void Gather(const std::vector<Ref<Figure>>& figures, const std::vector<Ref<Place>>& places) {  // from Init
        _figures.assign(figures.begin(), figures.end());
        _places.assign(places.begin(), places.end());
        using Pointed = PointerEventsHandler;
        Keep(_hears,
             TellNumbers<Pointed, Pointed>(_figures, &Pointed::OnMouseClick, [this](int i) { PressFigure(i); }));
        Keep(_hears, TellNumbers<Pointed, Pointed>(_figures, &Pointed::OnBeginMouseDrag, [this](int i) { Lift(i); }));
        Keep(_hears, TellNumbers<Pointed, Pointed>(_figures, &Pointed::OnMouseDrag, [this](int i) { CarryOn(i); }));
        Keep(_hears, TellNumbers<Pointed, Pointed>(_figures, &Pointed::OnEndMouseDrag, [this](int i) { Drop(i); }));
        Keep(_hears,
             TellNumbers<OpenPlace, Pointed>(_places, &Pointed::OnMouseClick, [this](int i) { this->Press(i); }));
    }

    virtual void ShowState(const T& state) = 0;                // at once
    virtual int PickedAtFirst() const { return -1; }           // -1: nobody
    virtual std::vector<int> TargetsOf(int figure) const = 0;  // the places open to it
    virtual Routine GoTo(int figure, int place) = 0;  // both looks and state; it stays chosen, unless it lets go
    virtual bool MayPick(int /*figure*/) const { return true; }
    virtual bool KeepsPick() const { return false; }                          // when the chosen one is pressed again
    virtual Asset<AudioClip> ClickSound(int /*figure*/) const { return {}; }  // as it is taken or put back
    virtual void ShowPicked(int figure, bool isPicked) { ShowAsPicked(_figures[figure]->Object(), isPicked, true); }
    virtual void Carry(int figure, Vec2 pointer) { _figures[figure]->Object().SetPosition(pointer); }
    virtual int PlaceToDropAt(Vec2 point) const { return OpenPlaceNear(point); }  // -1: it glides back
    virtual float GlideTime() const { return 0.2f; }
    void SendCarried(int place) {  // before it is let go
        _carried = -1;
        this->Press(place);
    }

    void SortByDepth() {  // those in front cover those behind
        std::vector<Ref<PointerEventsHandler>> figures = _figures;
        std::stable_sort(figures.begin(), figures.end(), [](const auto& a, const auto& b) {
            return a->Object().LocalPosition().y > b->Object().LocalPosition().y;
        });
        const SceneObject* behind = nullptr;
        for (const auto& figure : figures) {
            for (const auto& place : _places)
                if (place) LieAbove(figure->Object(), place->Object());
            if (behind) LieAbove(figure->Object(), *behind);
            behind = &figure->Object();
        }
    }

    void PressFigure(int figure) {
        if (!_clicks.IsNew(_figures[figure].Get()) || !this->IsActiveStage() || !MayPick(figure)) return;
        PlayIfSet(ClickSound(figure));
        if (figure != _picked)
            Pick(figure);
        else if (!KeepsPick())
            LetGo();
    }
    int Picked() const { return _picked; }  // -1: none
    void Pick(int figure, float seconds = 0.2f) {
        if (_picked != -1) ShowPicked(_picked, false);
        _picked = figure;
        if (_picked != -1) ShowPicked(_picked, true);
        this->RefreshTargets(seconds);
    }
    void LetGo() { Pick(-1); }

private:
    std::vector<int> FindTargets() const final { return _picked == -1 ? std::vector<int>{} : TargetsOf(_picked); }
    void ShowTargets(const std::vector<int>& places, float seconds) final {
        for (int i = 0; i < static_cast<int>(_places.size()); ++i)
            if (_places[i]) _places[i]->SetOpen(IndexOf(places, i) != -1, seconds);
    }
    Routine GoTo(int place) final {
        ShowTargets({}, 0.1f);
        _wayHome.Complete();
        co_await GoTo(_picked, place);
        if (this->CheckWin()) LetGo();
    }

    void Lift(int figure) {
        if (!this->IsActiveStage() || !MayPick(figure)) return;
        PlayIfSet(ClickSound(figure));
        if (figure != _picked) Pick(figure);
        _wayHome.Complete();
        _carried = figure;
        _home = _figures[figure]->Object().Position();
        _onTop.emplace(_figures[figure]->Object());
    }
    void CarryOn(int figure) {
        if (figure == _carried) Carry(figure, Input::Get().Position());
    }
    void Drop(int figure) {
        _onTop.reset();
        if (figure != std::exchange(_carried, -1)) return;
        const int place = PlaceToDropAt(Input::Get().Position());
        if (place != -1 && this->IsActiveStage())
            this->Press(place);
        else
            _wayHome = Tween::Move(_figures[figure]->Object(), _home, GlideTime())
                           .OnComplete([onTop = std::make_shared<OnTop>(_figures[figure]->Object())] {});
    }
    int OpenPlaceNear(Vec2 point) const {  // nearer than where it comes from
        int nearest = -1;
        float way = (point - Vec2(_home)).Length();
        for (const int place : FindTargets())
            if (const float other = (point - Vec2(_places[place]->Object().Position())).Length(); other < way) {
                nearest = place;
                way = other;
            }
        return nearest;
    }

    List<Ref<PointerEventsHandler>> _figures;
    List<Ref<OpenPlace>> _places;
    List<Subscription> _hears;
    Clicks _clicks;
    int _picked = -1, _carried = -1;
    Vec3 _home;
    std::optional<OnTop> _onTop;  // who is carried
    Tween _wayHome;               // let go where nothing is open
};
