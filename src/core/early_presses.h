#pragma once

// For menus and the like, which open behind a cover: what was pressed there since they could be seen counts, although
// the cover had not quite gone. Places have LateAnswers for that.
void AnswerWhatWasPressedSince(double seenSince);
