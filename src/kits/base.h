#pragma once

// A kit is the rules of a kind of game: what a press or a drop means. What they are played on is its Base: the
// stage of a mini-game unless another one is named, as interactives and searches do. Include the header of the
// base beside that of the kit. It keeps a state of type T and offers
//
//     T _state;                            // a move changes it and then calls
//     void RaiseStateUpdateEvent();        // which saves it
//     virtual void Init();                 // once
//     virtual void UpdateState(const T&);  // shows it at once
//     virtual bool CheckWin();
//     bool IsActiveStage() const;          // the player may do something
//     void Play(Routine move);             // shows what follows from that, then asks for the win
//     void CompleteIfWon();
//     Event<> OnStageFailed;
template <class T>
class StageShell;
