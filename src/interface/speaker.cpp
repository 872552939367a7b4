#include "interface/speaker.h"

#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "interface/person.h"

namespace {

constexpr float Overlap = 34;  // of porthole and bubble

std::string NameIn(const std::string& face) { return face.substr(0, face.find('/')); }
std::string MoodIn(const std::string& face) { return face.substr(face.find('/') + 1); }

}  // namespace

void Speaker::Show(const std::string& face) {
    _face = face;
    if (!_people || !_porthole) return;
    if (face.empty()) return _porthole->SetActive(false);
    StartRoutine(Bring(NameIn(face)));
}

Routine Speaker::Bring(std::string name) {
    if (!_people->FindChild(name)) {
        co_await Prefabs::Get().Prepare("people/" + name);
        const SceneObject* const pattern = Prefabs::Get().Find("people/" + name);
        if (!pattern) co_return _porthole->SetActive(false);
        if (!_people->FindChild(name)) Instantiate(*pattern, _people.Get()).SetName(name);
    }
    if (NameIn(_face) != name) co_return;  // somebody else has begun to speak
    for (SceneObject* other : _people->Children()) other->SetActive(other->Name() == name);
    const auto* const person = _people->FindChild(name)->Get<Person>();
    if (!person) co_return Report::Warning("Speaker: 'people/" + name + "' is no Person");
    FindPlace(person->LooksLeft());
    _porthole->SetActive(true);
    for (Person* speaking : World::Get().FindAll<Person>()) {  // whoever is there in person does so, too
        if (speaking->Object().Name() != name) continue;
        speaking->ShowFace(MoodIn(_face));
        speaking->Nod();
    }
}

// At the lower end of the bubble, or at its upper one where it hangs from the top of the screen.
void Speaker::FindPlace(bool isOnTheRight) {
    auto* const rect = _porthole->Get<UiRect>();
    const auto* const bubble = Object().Parent()->Get<UiRect>();
    if (!rect || !bubble) return;
    const Vec2 corner{isOnTheRight ? 1.0f : 0.0f, bubble->Pivot().y};
    rect->SetAnchors(corner, corner);
    rect->SetPivot({1 - corner.x, corner.y});
    rect->SetAnchoredPosition({isOnTheRight ? -Overlap : Overlap, 0});
}

Box Speaker::With(const Box& bubble) const {
    if (!_porthole || !_porthole->IsActive()) return bubble;
    const Box face = _porthole->Need<UiRect>().WorldBox();
    return bubble.Including(face.min).Including(face.max);
}

REGISTER_COMPONENT(Speaker);
