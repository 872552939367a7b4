#pragma once

#include "engine/routines/routine.h"

#include <boost/describe/class.hpp>

#include <deque>
#include <functional>

// What is pressed during a move isn't lost, but comes after it. For stages whose moves leave the input open:
//
//     _wishes.Add([this, row] { return Slide(row); });
//     if (IsActiveStage()) Play(_wishes.Follow([this] { return CheckWin(); }));
class Wishes {
public:
    void Add(std::function<Routine()> move) {
        constexpr std::size_t Patience = 8;
        if (_moves.size() < Patience) _moves.push_back(std::move(move));
    }
    void Clear() { _moves.clear(); }

    Routine Follow(std::function<bool()> isOver) {
        while (!_moves.empty() && !isOver()) {
            const std::function<Routine()> next = std::move(_moves.front());
            _moves.pop_front();
            co_await next();
        }
    }

private:
    std::deque<std::function<Routine()>> _moves;
};

// For stages that keep wishes: they hear presses during a move, too.
struct IMgKeepsWishes {
protected:
    ~IMgKeepsWishes() = default;
};

// A stage where nobody has to wait for the end of a move: whatever the player does is a wish.
template <class Base>
class WishStage : public Base, public IMgKeepsWishes {
    BOOST_DESCRIBE_CLASS(WishStage, (Base), (), (), ())

public:
    void PutBack() override {
        _wishes.Clear();
        Base::PutBack();
    }

protected:
    void Wish(std::function<Routine()> move) {
        if (!this->IsUnderWay()) return;
        _wishes.Add(std::move(move));
        if (this->IsActiveStage()) this->Play(_wishes.Follow([this] { return this->CheckWin(); }));
    }
    bool LocksInput() const override { return false; }
    void OnDisabled() override {
        _wishes.Clear();
        Base::OnDisabled();
    }

private:
    Wishes _wishes;
};
