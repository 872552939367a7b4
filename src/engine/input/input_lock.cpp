#include "engine/input/input_lock.h"

#include "engine/objects/scene_object.h"

#include <algorithm>
#include <utility>

struct InputLock::Hold : std::enable_shared_from_this<Hold> {
    Hold(InputLock* lock, const void* locker, bool isToPlay) : lock(lock), locker(locker), isToPlay(isToPlay) {}
    ~Hold() {
        if (lock) lock->End(*this);
    }

    InputLock* lock;  // none once the hold has ended
    const void* locker;
    const bool isToPlay;
};

void InputLock::Token::Release() {
    if (const auto hold = std::move(_hold); hold && hold->lock) hold->lock->End(*hold);
}

InputLock::~InputLock() {
    for (Hold* hold : _holds) hold->lock = nullptr;
}

InputLock::Token InputLock::Take(const void* locker) { return Take(locker, false); }

InputLock::Token InputLock::TakeToPlay(const void* locker) { return Take(locker, true); }

InputLock::Token InputLock::Take(const void* locker, bool isToPlay) {
    if (Hold* hold = Find(locker)) return Token(hold->shared_from_this());
    const auto hold = std::make_shared<Hold>(this, locker, isToPlay);
    _holds.push_back(hold.get());
    if (_holds.size() == 1) Changed(true);
    return Token(hold);
}

void InputLock::Release(const void* locker) {
    if (Hold* hold = Find(locker)) End(*hold);
}

// Who hears of it may lock anew.
void InputLock::ReleaseAll() {
    if (_holds.empty()) return;
    for (Hold* hold : std::exchange(_holds, {})) hold->lock = nullptr;
    Changed(false);
}

bool InputLock::IsHeldToPlay() const {
    return IsHeld() && std::all_of(_holds.begin(), _holds.end(), [](const Hold* hold) { return hold->isToPlay; });
}

bool InputLock::IsHeldBy(const void* locker) const { return Find(locker); }

InputLock::Hold* InputLock::Find(const void* locker) const {
    const auto found = std::find_if(_holds.begin(), _holds.end(), [&](Hold* hold) { return hold->locker == locker; });
    return found == _holds.end() ? nullptr : *found;
}

void InputLock::End(Hold& hold) {
    hold.lock = nullptr;
    std::erase(_holds, &hold);
    if (_holds.empty()) Changed(false);
}
