#pragma once

// Steps that lengthen the collection with copies of the sample content, on the device only:
//
//     visitors 200     the book knows so many, has met them all, and each has a figure with a sheet of its own
//     cards 500        so many stories of the kind "others", each with a card that the player owns, and unread
void addLongListSteps();
