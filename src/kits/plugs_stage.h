#pragma once

#include "kits/acting.h"
#include "kits/edge.h"
#include "kits/pictures.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"
#include "kits/strand.h"

// The plug at the loose end of a wire, or of several.
template <class Line>
class PlugPiece : public SlotPiece {
    BOOST_DESCRIBE_CLASS(PlugPiece, (SlotPiece), (), (), (_lines, _shadow))

public:
    const List<Ref<Line>>& Lines() const { return _lines; }
    void ShowShadow(bool isResting) const { ShowIfSet(_shadow, {}, isResting); }

private:
    List<Ref<Line>> _lines;
    Ref<SceneObject> _shadow;  // below it while it is plugged in
};

struct PlugsState : IMgStageState {
    List<int> Positions;  // the socket of each plug
};
BOOST_DESCRIBE_STRUCT(PlugsState, (), (Positions))

// Plugs are carried from socket to socket, their wires follow. Each one belongs in a socket of its own.
template <class Plug>
class PlugsStage : public SlotStage<PlugsState, Plug, SceneObject> {
    using Base = SlotStage<PlugsState, Plug, SceneObject>;
    BOOST_DESCRIBE_CLASS(PlugsStage, (Base), (), (),
                         (_dots, _dropZonesForEveryDot, _allDropZones, _lines, _dotWinObjects, _distanceToDrop,
                          _isSwapMode, _defaultState, _winState, _topLeftCorner, _bottomRightCorner, _startDragDotAudio,
                          _dropDotAudio))

public:
    struct DropZones {
        List<Ref<SceneObject>> DropZonesT;
        BOOST_DESCRIBE_CLASS(DropZones, (), (DropZonesT), (), ())
    };

    void Init() override {
        for (const auto& line : _lines) Appear(line);
        for (const auto& dot : _dots)
            for (const auto& line : dot->Lines()) Appear(line);
        Base::Init();
    }
    PlugsState GetDefaultState() override { return {{}, SocketsOf(_defaultState)}; }
    bool IsValid(const PlugsState& state) const override {
        return IsArrangement(state.Positions, static_cast<int>(_allDropZones.size()));
    }
    bool CheckWin() override { return this->_state.Positions == SocketsOf(_winState); }

    // One that can go where it belongs; if they wait for each other, one of them makes room.
    std::vector<SceneObject*> GetHintObject() override {
        int waits = -1;
        for (int dot = static_cast<int>(_dots.size()) - 1; dot >= 0; --dot) {
            if (_allDropZones[SlotOf(dot)] == _winState[dot]) continue;
            if (IsFree(_winState[dot])) return {&_dots[dot]->Object(), OnTop(_winState[dot])};
            waits = dot;
        }
        if (waits == -1) return {};
        for (const auto& socket : _dropZonesForEveryDot[waits].DropZonesT)
            if (IsFree(socket)) return {&_dots[waits]->Object(), OnTop(socket)};
        return {};
    }

protected:
    PlugsState GetSolvedState() const override { return {{}, SocketsOf(_winState)}; }

    const List<Ref<Plug>>& Pieces() const override { return _dots; }
    const List<Ref<SceneObject>>& Slots() const override { return _allDropZones; }
    int SlotOf(int dot) const override { return this->_state.Positions[dot]; }
    void Put(int dot, int socket) override { this->_state.Positions[dot] = socket; }
    bool MayDriveOut(int, int) const override { return _isSwapMode; }
    int FindSlot(int dot) override {
        const Vec2 place(_dots[dot]->Object().Position());
        const float reach = static_cast<float>(_distanceToDrop) * this->Object().Scale().x;
        for (const auto& socket : _dropZonesForEveryDot[dot].DropZonesT)
            if (IsFree(socket) && (Vec2(socket->Position()) - place).Length() < reach)
                return IndexOf(_allDropZones, socket.Get());
        return -1;
    }

    void OnTaken(Plug& dot) override {
        DragDropHelpMethods::GoWithMouse();
        PlayIfSet(_startDragDotAudio);
        dot.ShowShadow(false);
        ShowMark(IndexOf(_dots, &dot), false);
        if (_topLeftCorner && _bottomRightCorner) this->StartRoutine(DropBeyond(Area(), dot));
    }
    void OnDropped(Plug& dot) override {
        const bool hasSlipped = _topLeftCorner && _bottomRightCorner && !Area().Contains(dot.Object().Position());
        if (!hasSlipped) PlayIfSet(_dropDotAudio);
    }
    Routine Settle(Plug& dot, int socket) override {
        constexpr float Speed = 500;
        const float way = (_allDropZones[socket]->Position() - dot.Object().Position()).Length();
        return this->Fly(dot, socket, way / (Speed * this->Object().Scale().y));
    }
    void Show(Plug& dot, int socket) override {
        const int index = IndexOf(_dots, &dot);
        Base::Show(dot, socket);
        dot.ShowShadow(true);
        ShowMark(index, _allDropZones[socket] == _winState[index]);
    }
    void ShowMark(int dot, bool isRight) const {
        if (dot < std::ssize(_dotWinObjects)) ShowIfSet(_dotWinObjects[dot], {}, isRight);
    }

private:
    std::vector<int> SocketsOf(const List<Ref<SceneObject>>& sockets) const {
        std::vector<int> indices;
        for (const auto& socket : sockets) indices.push_back(IndexOf(_allDropZones, socket.Get()));
        return indices;
    }
    bool IsFree(const Ref<SceneObject>& socket) const {
        return _isSwapMode || IndexOf(this->_state.Positions, IndexOf(_allDropZones, socket.Get())) == -1;
    }
    SceneObject* OnTop(const Ref<SceneObject>& socket) const {  // whoever sits there hides it
        const int other = IndexOf(this->_state.Positions, IndexOf(_allDropZones, socket.Get()));
        return other == -1 ? socket.Get() : &_dots[other]->Object();
    }
    Box Area() const { return SheetOf(*_topLeftCorner).BoundsOf(FieldBetween(*_topLeftCorner, *_bottomRightCorner)); }

    List<Ref<Plug>> _dots;
    List<DropZones> _dropZonesForEveryDot;  // the sockets open to each, in the order in which they are tried
    List<Ref<SceneObject>> _allDropZones;
    List<Ref<Wire>> _lines;                 // for the author's eye: they follow their plugs by themselves
    List<Ref<SceneObject>> _dotWinObjects;  // if the player may know which ones are where they belong
    int _distanceToDrop = 30;
    bool _isSwapMode = false;  // whoever sits where one is dropped is carried on; else only free sockets take one
    List<Ref<SceneObject>> _defaultState, _winState;      // the socket of each plug
    Ref<SceneObject> _topLeftCorner, _bottomRightCorner;  // beyond these a plug slips out of the hand
    Asset<AudioClip> _startDragDotAudio, _dropDotAudio;
};
