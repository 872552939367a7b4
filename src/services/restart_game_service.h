#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Text;

// Forgets everything that the game has ever stored, behind a black screen, and ends it: the next start is
// the first one. It stands in the scene "RestartGame", the only thing that is left by then.
class RestartGameService final : public Component {
    BOOST_DESCRIBE_CLASS(RestartGameService, (Component), (Quit), (), (_failure, _message))

public:
    static void RestartGame();
    void Quit();

protected:
    void OnStarted() override;

private:
    Routine EraseAll();

    static inline bool s_isWanted = false;  // by the player

    Ref<SceneObject> _failure;  // shown when something couldn't be deleted
    Ref<Text> _message;
};
