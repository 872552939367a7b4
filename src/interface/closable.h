#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Button;

// Something that can lie on top of the game. Escape and a phone's Back key close what came last, of all that the
// player could close just now by other means, too.
class Closable {
public:
    static void CloseTopmost();

protected:
    Closable() = default;
    Closable(const Closable&) = delete;
    ~Closable() { HasGone(); }

    void CameUp(bool isBelowAllOthers = false);
    void HasGone();
    static bool CanBePressed(const SceneObject& button);  // by the player, just now

private:
    virtual bool CanBeClosed() const = 0;
    virtual void CloseByKey() = 0;

    static inline List<Closable*> s_present;  // the topmost one last
};

// Stands beside the button that closes a window or says no: the keys press it. A class that knows this button of its
// window adds it where the scene hasn't.
class PressedByBackKey final : public Component, public IPressedMeanwhile, public Closable {
    BOOST_DESCRIBE_CLASS(PressedByBackKey, (Component), (), (), (_onlyIfNothingElse))

public:
    static void AddTo(const Ref<Button>& button);

    bool IsPressedMeanwhile() const override { return _onlyIfNothingElse; }

protected:
    void OnEnabled() override { CameUp(_onlyIfNothingElse); }
    void OnDisabled() override { HasGone(); }

private:
    bool CanBeClosed() const override;
    void CloseByKey() override;

    bool _onlyIfNothingElse = false;  // for what opens the menu
};
