/*
 * Sends errors and named events through the director's event dispatcher, so the caller needs no
 * pointer to the screen that reacts.
 */
#include "manager/message_events.h"

#include "engine/app/director.h"
#include "engine/base/value.h"
#include "engine/event/event_dispatcher.h"
#include "resource/event_names.h"
#include "ui/event_custom_ex.h"

void dispatchErrorMessage(const std::string& message, long code, std::function<void()> retry) {
    // The event takes the addresses of these locals, which end with this call, so a listener must
    // copy whatever it wants to keep.
    Value msg(message), number(static_cast<int>(code));
    EventCustomEx event(Events::kErrorMessageDialog);
    event.setUserData(&msg, Events::kMsg);
    event.setUserData(&number, Events::kCode);
    if (retry) event.setUserData(&retry, Events::kCallback);
    Director::getInstance()->getEventDispatcher()->dispatchEvent(&event);
}

void dispatchEvent(const char* name) { Director::getInstance()->getEventDispatcher()->dispatchCustomEvent(name); }
