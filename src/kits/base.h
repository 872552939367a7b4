#pragma once

#include "kits/stages/stage_shell.h"

// A kit is the rules of a kind of game: what a press or a drop means. What they are played on is its Base: the
// stage of a mini-game unless another one is named, as interactives and searches do. That keeps a state of
// type T and offers
//
//     T _state;                            // a move changes it and then calls
//     void RaiseStateUpdateEvent();        // which saves it
//     virtual void Init();                 // once
//     virtual void UpdateState(const T&);  // shows it at once
//     virtual void PutBack();              // what is carried
//     virtual bool CheckWin();
//     bool IsActiveStage() const;          // the player may do something
//     void Play(Routine move);             // shows what follows from that, then judges it
//     Event<> OnStageFailed;
//
// Kits in which several things happen at the same time, or something goes on by itself, also need what a StageShell has
// for that: IsUnderWay, IsBusy, PlayOpen, Run.
