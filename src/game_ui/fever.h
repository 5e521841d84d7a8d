#pragma once

class Node;
class WebApi;

// Uses a milk of the player's, and says Events::kShowFever.
void useMilk(Node* scene);
// The same for whatever starts a fever. After a lost answer the message's button asks again, so that nobody is offered
// a milk that he has paid for.
void startFever(Node* scene, WebApi* (*createRequest)());
