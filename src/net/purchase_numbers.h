#pragma once

#include <string>

// The certification header with the number under which a purchase has first left, by its address. Asked for again after
// its answer was lost, it names that number beside its own: the server answers as it did then and books nothing.
//
// Goods have theirs until they are answered, the player buys something else or has left the page. A draw has it until
// its prize was shown, over a kill too.
namespace PurchaseNumbers {

std::string find(const std::string& url); // "": it is asked for the first time
void askedFor(const std::string& url);    // it may leave later, when the game has caught up
void keep(const std::string& url, const std::string& number);
void answered(const std::string& url); // a draw's prize has yet to be shown
void drop(const std::string& url);     // refused, or its prize was shown
void caughtUp();                       // the game knows what the player has
void pageWasLeft();                    // who can see what he has means other goods from now on
void dropAll();                        // the account is another one now

} // namespace PurchaseNumbers
