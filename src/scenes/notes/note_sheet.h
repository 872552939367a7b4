#pragma once

#include "scenes/notes/note_part.h"

// The sheet of a note, whatever it lies on: it grows out of the small note and goes back there, and it has pages, of
// which one is seen at a time.
class NoteSheet : public NotePart {
    BOOST_DESCRIBE_CLASS(NoteSheet, (NotePart), (), (), (_useNotPaperNoteGetSounds))

protected:
    virtual int CountPages() const = 0;
    int CurrentPage() const { return _currentPage; }
    bool IsOnLastPage() const { return _currentPage >= CountPages() - 1; }
    void BeginWithPage(int page) { _currentPage = page; }
    void TurnPages(int by, bool isSilent);             // nothing where there is no such page
    virtual Sequence SwapPages(int from, int to) = 0;  // what is seen of it
    virtual void OnPageTurned() {}

    Asset<AudioClip> SoundOf(const CustomAnimation& animation, bool toShow) const override;
    void PlaySound(bool toShow) const;
    static Vec3 PlaceAt(const SceneObject& smallNote, const SceneObject& sheet);  // for the sheet, among its siblings
    static Sequence Travel(SceneObject& sheet, const Vec3& to, const Vec3& scale, float seconds);

private:
    bool _useNotPaperNoteGetSounds = false;  // it is no paper

    int _currentPage = 0;
};
