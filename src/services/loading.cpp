#include "services/loading.h"

#include "core/components/small_components.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"

DefaultLoader::DefaultLoader() {
    SceneObject& object = World::Get().Create("FacebookLoading");
    object.AddComponent<DontDestroyOnLoadComponent>();
    loadings.push_back(object.AddComponent<FacebookLoading>());
}

void DefaultLoader::Load() { Run(&ILoading::Load); }
void DefaultLoader::Unload() { Run(&ILoading::Unload); }

void DefaultLoader::Run(Routine (ILoading::*step)()) {
    const auto inOrder = [](std::vector<Ref<ILoading>> all, Routine (ILoading::*next)()) -> Routine {
        for (const Ref<ILoading>& loading : all)
            if (loading) co_await (*loading.*next)();
    };
    if (auto* host = dynamic_cast<Component*>(loadings.front().Get())) host->StartRoutine(inOrder(loadings, step));
}

void FacebookLoading::OnStarted() { Input::Get().FocusChanged.Add(this, &FacebookLoading::OnApplicationFocus); }

Routine FacebookLoading::Load() {
    Activate();
    co_return;
}

void FacebookLoading::OnApplicationFocus(bool hasFocus) {
    if (hasFocus) Activate();
}

void FacebookLoading::Activate() {
    Ports::Get().socialNetwork->Activate([](bool succeeded) {
        Report::Note(succeeded ? "The social network knows that the game is played"
                               : "There is no social network here");
    });
}

REGISTER_COMPONENT(FacebookLoading);
