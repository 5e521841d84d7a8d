#pragma once

// From when an inquiry is handed to the publisher until the player has read the outcome. Every screen hears every
// error of the publisher's plug-in: those that come meanwhile are the inquiry's.
inline bool g_sendInquiryFlg = false;
