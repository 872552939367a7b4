#pragma once

#include "core/singleton.h"

// Tells the player that the game isn't stuck but waits for something.
class WaitingWindow final : public Singleton<WaitingWindow> {
    BOOST_DESCRIBE_CLASS(WaitingWindow, (Singleton<WaitingWindow>), (), (), (waitingWindow))

public:
    void Show() { waitingWindow->SetActive(true); }
    void Hide() { waitingWindow->SetActive(false); }

protected:
    void OnCreated() override {
        Singleton::OnCreated();
        Hide();  // until then it may be seen while a scene is authored
    }

private:
    Ref<SceneObject> waitingWindow;
};
