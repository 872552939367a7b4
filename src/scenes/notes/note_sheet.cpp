#include "scenes/notes/note_sheet.h"

#include "core/sound/audio_system.h"
#include "engine/objects/scene_object.h"

void NoteSheet::TurnPages(int by, bool isSilent) {
    const int next = _currentPage + by;
    if (IsInTransition() || next < 0 || next >= CountPages()) return;
    if (!isSilent && AudioSystem::Instance)
        AudioSystem::PlaySoundRandomly(AudioSystem::Instance->FindClip(CommonSounds::notes_pages_turn), true, false,
                                       false);
    Transit(SwapPages(_currentPage, next), [this, next] {
        _currentPage = next;
        OnPageTurned();
    });
}

Asset<AudioClip> NoteSheet::SoundOf(const CustomAnimation& animation, bool toShow) const {
    if (animation.Sound || !AudioSystem::Instance) return animation.Sound;
    const CommonSounds usual = _useNotPaperNoteGetSounds
                                   ? (toShow ? CommonSounds::read_get_open : CommonSounds::read_get_close)
                                   : (toShow ? CommonSounds::paperzoom : CommonSounds::paperzoom_out);
    return AudioSystem::Instance->FindClip(usual);
}

void NoteSheet::PlaySound(bool toShow) const {
    if (const Asset<AudioClip> sound = SoundOf({}, toShow)) AudioSystem::PlayEffectSound(sound);
}

Vec3 NoteSheet::PlaceAt(const SceneObject& smallNote, const SceneObject& sheet) {
    const SceneObject* parent = sheet.Parent();
    const Vec2 there = smallNote.Position();
    return parent ? parent->ToWorld().InversePoint(there) : there;
}

Sequence NoteSheet::Travel(SceneObject& sheet, const Vec3& to, const Vec3& scale, float seconds) {
    Sequence travel;
    travel.Insert(0, Tween::MoveLocal(sheet, to, seconds)).Insert(0, Tween::Scale(sheet, scale, seconds));
    return travel;
}
