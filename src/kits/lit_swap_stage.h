#pragma once

#include "kits/kept_focus.h"
#include "kits/sounds.h"
#include "kits/swap_stage.h"

// Likewise, and a piece shines while it is picked.
template <class T, class Piece = PointerEventsHandler, class Base = StageShell<T>>
class LitSwapStage : public SwapStage<T, Piece, Base> {
    using Swapping = SwapStage<T, Piece, Base>;
    BOOST_DESCRIBE_CLASS(LitSwapStage, (Swapping), (), (), ())

protected:
    virtual const Asset<AudioClip>& PickSound() const { return _silence; }  // unless each piece has its own
    virtual const Asset<AudioClip>& SwapSound() const = 0;
    virtual bool SoundsLetGo() const { return true; }  // letting go sounds as picking does

    void ShowState(const T& state) override {
        Swapping::ShowState(state);
        for (int i = 0; i < static_cast<int>(this->Pieces().size()); ++i) Light(i, false, false);
    }
    Routine ShowPicked(int piece, bool isPicked) override {
        // Once, when another one is picked instead.
        if (isPicked || (this->Picked() == -1 && SoundsLetGo())) PlayIfSet(PickSound());
        Light(piece, isPicked, true);
        co_return;
    }
    Routine Exchange(int first, int second) override {
        PlayIfSet(SwapSound());
        Light(first, false, true);
        co_await Swapping::Exchange(first, second);
    }

    virtual void Light(int piece, bool isOn, bool useAnim) {
        ShowAsPicked(ObjectOf(*this->Pieces()[piece]), isOn, useAnim);
    }

private:
    Asset<AudioClip> _silence;
};
