#pragma once

#include "engine/base/event.h"
#include "engine/base/service.h"

#include <memory>
#include <vector>

class SceneObject;

// Keeps the player's hands off the scene while something runs. It is held as long as anybody holds it;
// then presses, clicks, beginning drags and scrolls reach nothing below its shield, while hovering and
// the polled pointer go on, and whoever took a press still hears of its end.
class InputLock : public Service<InputLock> {
    struct Hold;

public:
    // Kept by whatever will release the lock, so that it falls when that is dropped. All tokens of one
    // locker are one hold, which ends at the first release or with the last token.
    class [[nodiscard]] Token {
    public:
        Token() = default;
        void Release();

    private:
        friend class InputLock;
        explicit Token(std::shared_ptr<Hold> hold) : _hold(std::move(hold)) {}
        std::shared_ptr<Hold> _hold;
    };

    ~InputLock();

    Token Take(const void* locker);
    // For what is only played to the player: whoever is IPressedMeanwhile can be pressed all the same.
    Token TakeToPlay(const void* locker);
    void Release(const void* locker);
    void ReleaseAll();  // whoever held it

    bool IsHeld() const { return !_holds.empty(); }
    bool IsHeldToPlay() const;  // and for nothing else
    bool IsHeldBy(const void* locker) const;

    Event<bool> Changed;  // with true when it becomes held, with false when it becomes free

    // What is drawn above this object can be pressed even while the lock is held; without a shield
    // nothing can. The shield itself never lies under the pointer and touches nothing.
    void SetShield(SceneObject* shield) { _shield = shield; }
    SceneObject* Shield() const { return _shield.Get(); }

private:
    Token Take(const void* locker, bool isToPlay);
    Hold* Find(const void* locker) const;
    void End(Hold& hold);

    std::vector<Hold*> _holds;
    Ref<SceneObject> _shield;
};
